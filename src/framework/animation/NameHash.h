#pragma once

#include <string_view>

#include "engine/animation/HashName.h"

namespace Zorvan::Runtime::NameHash {

/// Returns the number that identifies a state or parameter of an Animator.
constexpr int Get(std::string_view name) { return HashName(name); }

} // namespace Zorvan::Runtime::NameHash
