#pragma once

#include <array>

#include "earlier/Forward.h"
#include "engine/core/EnumName.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

/// Categories of buffs. Erasers and conditions use them to select buffs.
enum class BuffCategory { softControl = 200, handControl = 210, voidance = 300, elixir = 400 };

constexpr std::array<Zorvan::Detail::EnumName<BuffCategory>, 4> NamesOf(BuffCategory) {
    using enum BuffCategory;
    return {{{"softControl", softControl}, {"handControl", handControl}, {"voidance", voidance}, {"elixir", elixir}}};
}

/// What has happened to a buff. The states stackMax and tick are never reported.
enum class BuffState { attach = 0, stack = 1, stackMax = 2, tick = 3, detach = 4 };

/// The argument of BuffEvent: which buff has changed, and how.
struct BuffInfo {
    Ptr<Buff> buff;
    BuffState state = BuffState::attach;
};
using BuffEvent = TypeEvent<BuffInfo>;

} // namespace Zorvan::Game::Earlier
