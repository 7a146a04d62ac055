#pragma once

#include <string_view>

namespace Zorvan {
class Type;
}

namespace DuveRed::Util {

/// Finds classes by the names that configuration files use.
class ReflectionUtil {
public:
    /// Returns the class with this full name, such as "DuveRed.Agent.EmptyAdAgent". If there is none, logs an error and
    /// returns null.
    static const Zorvan::Type* GetTypeInAllAssembly(std::string_view typeFQN);
};

} // namespace DuveRed::Util
