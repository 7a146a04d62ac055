#pragma once

#include <memory>
#include <mutex>

#include "service/common/LogHelper.h"

namespace Quorlimend::Common {

/// The one object of its kind that the program installs for the whole process. Reading it too early installs a default
/// one, and a second one needs force; both mistakes are logged with the texts given here. Any thread may
/// read it; force is for times when nobody does.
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

    /// Unlocks first, since whoever hears the log may ask for the object.
    static void Complain(std::unique_lock<std::mutex>& guard, const char* text) {
        guard.unlock();
        Log::LogHelper::GetInstance().LogError(text);
    }
};

} // namespace Quorlimend::Common
