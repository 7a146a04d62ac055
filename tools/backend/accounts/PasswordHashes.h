#pragma once

#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <utility>
#include <vector>

#include "engine/tasks/Task.h"

namespace Zorvan::Backend {

/// Makes password hashes, which take long and much memory: two at a time. The latest request comes first. Whoever
/// floods the server with guesses thus waits behind a player who logs in, and not the other way round.
class PasswordHasher {
public:
    PasswordHasher();
    ~PasswordHasher() { Stop(); }

    /// Runs the work on one of two threads, waits for it and passes on what it throws. Throws a TaskCancelled if the
    /// hasher is stopped before the work begins. Any thread may call this.
    void Run(const std::function<void()>& work);
    /// Drops all work that waits, and refuses what comes later.
    void Stop();

private:
    std::mutex lock;
    std::condition_variable_any hasWork;
    std::vector<DeferredTask<void>> waiting;
    bool isStopped = false;
    std::jthread threads[2];

    void Work(const std::stop_token& stop);
};

/// The password hashes that one request needs. No other request shall wait while they are made, so the first question
/// for one throws a Missing. That undoes what the request has done so far. Once the hash is made, the request begins
/// again from its first check, and finds the answer here.
class PasswordHashes {
public:
    struct Missing {};

    /// Returns the form in which a new password is stored.
    const std::string& Hash(const std::string& password);
    /// Whether the password is the one that is stored in this form.
    bool Matches(const std::string& password, const std::string& stored);

    /// Makes the hash that was missing last.
    void MakeMissing(PasswordHasher& hasher) const { hasher.Run(makeMissing); }

private:
    std::map<std::string, std::string> hashes;
    std::map<std::pair<std::string, std::string>, bool> matches;
    std::function<void()> makeMissing;
};

} // namespace Zorvan::Backend
