#pragma once

#include <memory>
#include <mutex>

#include "service/common/LogHelper.h"

namespace Quorlimend::Common {

/// Holds the one object of type T that the program installs for the whole process. If Get is called before Set, an
/// error is logged and a default object is installed. A second Set without force logs an error and changes nothing. Any
/// thread may call Get. Call Set with force only while no other thread uses the object.
template<class T> class Installed {
public:
    constexpr Installed(const char* missing, const char* repeated) : missing(missing), repeated(repeated) {}

    T& Get() {
        std::unique_lock guard(lock);
        if (object) return *object;
        T& made = *(object = std::make_shared<T>());
        Complain(guard, missing);
        return made;
    }
    void Set(std::shared_ptr<T> value, bool force) {
        std::unique_lock guard(lock);
        if (object && !force) return Complain(guard, repeated);
        object.swap(value);
    }

private:
    const char *missing, *repeated;
    std::mutex lock;
    std::shared_ptr<T> object;

    /// Logs the text as an error. Unlocks the mutex first, because a handler of the log may call Get, which locks the
    /// mutex again.
    static void Complain(std::unique_lock<std::mutex>& guard, const char* text) {
        guard.unlock();
        Log::LogHelper::GetInstance().LogError(text);
    }
};

} // namespace Quorlimend::Common
