#include "backend/accounts/PasswordHashes.h"

#include "engine/crypto/PasswordHash.h"

namespace Zorvan::Backend {

PasswordHasher::PasswordHasher() {
    for (std::jthread& thread : threads) thread = std::jthread(std::bind_front(&PasswordHasher::Work, this));
}

void PasswordHasher::Run(const std::function<void()>& work) {
    DeferredTask<void> hashing(work);
    const Task<> task = hashing.GetTask();
    {
        const std::lock_guard guard(lock);
        if (isStopped) throw TaskCancelled();
        waiting.push_back(std::move(hashing));
    }
    hasWork.notify_one();
    task.GetResult();
}

void PasswordHasher::Stop() {
    const std::lock_guard guard(lock);
    isStopped = true;
    waiting.clear();
}

void PasswordHasher::Work(const std::stop_token& stop) {
    std::unique_lock guard(lock);
    while (hasWork.wait(guard, stop, [this] { return !waiting.empty(); })) {
        DeferredTask<void> latest = std::move(waiting.back());
        waiting.pop_back();
        guard.unlock();
        latest.Start();
        guard.lock();
    }
}

const std::string& PasswordHashes::Hash(const std::string& password) {
    if (const auto made = hashes.find(password); made != hashes.end()) return made->second;
    makeMissing = [this, password] { hashes[password] = HashPassword(password); };
    throw Missing();
}

bool PasswordHashes::Matches(const std::string& password, const std::string& stored) {
    if (const auto made = matches.find({password, stored}); made != matches.end()) return made->second;
    makeMissing = [this, password, stored] { matches[{password, stored}] = MatchesPasswordHash(password, stored); };
    throw Missing();
}

} // namespace Zorvan::Backend
