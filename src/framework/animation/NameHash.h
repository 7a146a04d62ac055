#pragma once

#include <string_view>

#include "engine/animation/HashName.h"

namespace Zorvan::Runtime::NameHash {

/// Returns the number by which animators know a state or parameter.
constexpr int Get(std::string_view name) { return HashName(name); }

} // namespace Zorvan::Runtime::NameHash
