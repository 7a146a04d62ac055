#pragma once

#include <memory>

#include "service/common/LogHelper.h"

namespace Quorlimend::Common {

/// The one object of its kind that the program installs for the whole process. Reading it too early installs a default
/// one, and a second one needs force; both mistakes are logged with the texts given here.
template<class T> class Installed {
public:
    constexpr Installed(const char* missing, const char* repeated) : missing(missing), repeated(repeated) {}

    T& Get() {
        if (!object) {
            Log::LogHelper::GetInstance().LogError(missing);
            object = std::make_shared<T>();
        }
        return *object;
    }
    void Set(std::shared_ptr<T> value, bool force) {
        if (object && !force) return Log::LogHelper::GetInstance().LogError(repeated);
        object = std::move(value);
    }

private:
    const char *missing, *repeated;
    std::shared_ptr<T> object;
};

} // namespace Quorlimend::Common
