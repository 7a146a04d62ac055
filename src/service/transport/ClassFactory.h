#pragma once

#include <functional>
#include <memory>
#include <string>
#include <type_traits>

#include "service/common/LogHelper.h"

namespace Quorlimend::Net {

/// Makes objects of one class, which can be exchanged for another that offers the same interface.
template<class Interface, class... Arguments> class ClassFactory {
public:
    /// A class that does not implement the interface is refused with an error in the log.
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
    /// For the log.
    std::string name;
    std::function<std::shared_ptr<Interface>(Arguments...)> create;
};

} // namespace Quorlimend::Net
