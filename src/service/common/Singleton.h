#pragma once

namespace Quorlimend::Common {

/// The base of classes of which there is exactly one for the whole run of the program. It is made when somebody first
/// asks for it, on any thread, and never freed, since background threads may use it to the very end. The class makes
/// Singleton its friend when its constructor is private.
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
