/*
 * Queues file writes from the main thread and runs them on one worker. A path stays in duePaths
 * from before its job is posted until the write has ended, which is what IsDue and Finish look at.
 * Failure callbacks travel back through `failures` and run on the main thread, by a posted call or
 * by Finish, whichever comes first.
 */
#include "tree/store/SaveThread.h"

#include <algorithm>
#include <condition_variable>
#include <mutex>
#include <vector>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/Worker.h"

namespace Zorvan::Game {

namespace {

std::mutex lock; // protects the two lists
std::condition_variable hasWritten;
std::vector<std::string> duePaths;
std::vector<std::function<void()>> failures;

void WaitForThread() {
    std::unique_lock guard(lock);
    hasWritten.wait(guard, [] { return duePaths.empty(); });
}

/// Owns the thread that writes the files. If a library ends the program by calling `exit`, the destructor first waits
/// until all files are written.
struct Writer {
    Worker worker;
    ~Writer() { WaitForThread(); }
};

void ReportFailures() {
    ZORVAN_ASSERT(MainThread::IsCurrent());
    std::vector<std::function<void()>> reports;
    {
        const std::lock_guard guard(lock);
        // The swap lets the callbacks run without the lock, so they may call Write or IsDue. If
        // two failures post two calls, the first can report both and the second finds an empty
        // list.
        reports.swap(failures);
    }
    for (const std::function<void()>& report : reports) report();
}

} // namespace

void SaveThread::Write(const std::string& path, std::function<bool()> write, std::function<void()> onFailed) {
    ZORVAN_ASSERT(MainThread::IsCurrent());
    // Created after the lock and the lists, so at exit it is destroyed while they still exist.
    static Writer writer;
    {
        const std::lock_guard guard(lock);
        duePaths.push_back(path);
    }
    writer.worker.Post([write = std::move(write), onFailed = std::move(onFailed)]() mutable {
        bool isWritten = false;
        try {
            isWritten = write();
        } catch (const std::exception& error) {
            Log::Exception(error);
        }
        const std::lock_guard guard(lock);
        // Jobs run in the order they were posted, so the first entry belongs to this job. A path
        // that was queued twice stays due until its second write ends.
        duePaths.erase(duePaths.begin());
        // Stored under the same lock that removes the path, so Finish cannot see an empty list and
        // miss the failure.
        if (!isWritten) {
            failures.push_back(std::move(onFailed));
            MainThread::Post(&ReportFailures);
        }
        hasWritten.notify_all();
    });
}

bool SaveThread::IsDue(const std::string& path) {
    const std::lock_guard guard(lock);
    return std::ranges::count(duePaths, path) > 0;
}

void SaveThread::Finish() {
    WaitForThread();
    ReportFailures();
}

} // namespace Zorvan::Game
