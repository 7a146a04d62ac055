#pragma once

namespace Quorlimend::Common {

/// The base of classes with exactly one instance for the whole process. The first GetInstance creates it, on any
/// thread. It is never freed, since background threads may use it until the program ends. A class with a private
/// constructor must make Singleton its friend.
template<class T> class Singleton {
public:
    static T& GetInstance() {
        static T* const instance = new T;
        return *instance;
    }

    Singleton(const Singleton&) = delete;

protected:
    Singleton() = default;
};

} // namespace Quorlimend::Common

namespace Quorlimend::Services::Core::Libs {
using Common::Singleton;
}
