#pragma once

#include <array>

#include "engine/core/EnumName.h"

namespace Zorvan::Game::Earlier {

/// What an emitted object is placed in, and whether it takes over the emitter's rotation.
enum class EmitSpace {
    world = 0,
    worldOrientation = 1,
    local = 100,
    localOrientation = 101,
    localMove = 200,
    parent = 300,
    parentOrientation = 301,
};

constexpr std::array<Detail::EnumName<EmitSpace>, 7> NamesOf(EmitSpace) {
    using enum EmitSpace;
    return {{{"world", world},
             {"worldOrientation", worldOrientation},
             {"local", local},
             {"localOrientation", localOrientation},
             {"localMove", localMove},
             {"parent", parent},
             {"parentOrientation", parentOrientation}}};
}

} // namespace Zorvan::Game::Earlier
