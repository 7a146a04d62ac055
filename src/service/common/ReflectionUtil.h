#pragma once

#include <string_view>

namespace Zorvan {
class Type;
}

namespace DuveRed::Util {

/// Finds classes by the names that configurations use for them.
class ReflectionUtil {
public:
    /// The class of a full name such as "DuveRed.Agent.EmptyAdAgent"; none, with an error in the log, when nobody knows
    /// it.
    static const Zorvan::Type* GetTypeInAllAssembly(std::string_view typeFQN);
};

} // namespace DuveRed::Util
