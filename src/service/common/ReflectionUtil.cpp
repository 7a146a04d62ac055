/*
 * Looks up engine types by dotted names, which first turn into C++ form: "A.B" is searched as
 * "A::B".
 */
#include "service/common/ReflectionUtil.h"

#include "engine/core/Log.h"
#include "engine/core/Type.h"

namespace DuveRed::Util {

const Zorvan::Type* ReflectionUtil::GetTypeInAllAssembly(std::string_view typeFQN) {
    const Zorvan::Type* type = Zorvan::Type::Find(Zorvan::Replace(std::string(typeFQN), ".", "::"));
    if (!type) Zorvan::Log::Error("Cannot Find Type ", typeFQN);
    return type;
}

} // namespace DuveRed::Util
