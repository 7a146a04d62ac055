#pragma once

#include <functional>
#include <memory>
#include <string>
#include <type_traits>

#include "service/common/LogHelper.h"

namespace Quorlimend::Net {

/// Creates objects that implement an interface. Inject sets the class of these objects.
template<class Interface, class... Arguments> class ClassFactory {
public:
    /// Sets the class of the objects that Create returns. If T does not implement the interface, logs an error and
    /// changes nothing.
    template<class T> void Inject() {
        if constexpr (std::is_base_of_v<Interface, T>) {
            create = [](Arguments... arguments) { return std::make_shared<T>(std::move(arguments)...); };
        } else {
            Log::LogHelper::GetInstance().LogError(name + " get no concrete INetPack");
        }
    }

    std::shared_ptr<Interface> Create(Arguments... arguments) const { return create(std::move(arguments)...); }

protected:
    explicit ClassFactory(std::string name) : name(std::move(name)) {}

private:
    /// The factory's name in the log.
    std::string name;
    std::function<std::shared_ptr<Interface>(Arguments...)> create;
};

} // namespace Quorlimend::Net
