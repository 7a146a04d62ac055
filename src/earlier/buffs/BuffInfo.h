#pragma once

#include <array>

#include "earlier/Forward.h"
#include "engine/core/EnumName.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

/// The kinds of buff that erasers and conditions can ask for.
enum class BuffCategory { softControl = 200, handControl = 210, voidance = 300, elixir = 400 };

constexpr std::array<Zorvan::Detail::EnumName<BuffCategory>, 4> NamesOf(BuffCategory) {
    using enum BuffCategory;
    return {{{"softControl", softControl}, {"handControl", handControl}, {"voidance", voidance}, {"elixir", elixir}}};
}

/// What has happened to a buff. Buffs report neither stackMax nor tick.
enum class BuffState { attach = 0, stack = 1, stackMax = 2, tick = 3, detach = 4 };

/// What a buff tells its emitter and its owner's body.
struct BuffInfo {
    Ptr<Buff> buff;
    BuffState state = BuffState::attach;
};
using BuffEvent = TypeEvent<BuffInfo>;

} // namespace Zorvan::Game::Earlier
