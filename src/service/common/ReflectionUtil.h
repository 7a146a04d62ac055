#pragma once

#include <string_view>

namespace Zorvan {
class Type;
}

namespace DuveRed::Util {

/// Finds classes by the names that configurations use for them.
class ReflectionUtil {
public:
    /// Returns the class of a full name such as "DuveRed.Agent.EmptyAdAgent", or null, with an error in the log, if
    /// there is no such class.
    static const Zorvan::Type* GetTypeInAllAssembly(std::string_view typeFQN);
};

} // namespace DuveRed::Util
