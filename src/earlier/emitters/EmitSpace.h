#pragma once

#include <array>

#include "engine/core/EnumName.h"

namespace Zorvan::Game::Earlier {

/// Says to which node an emitted object is attached. If the value's name ends in "Orientation", the object is not
/// rotated with the emission.
enum class EmitSpace {
    world = 0, ///< Attached to nothing.
    worldOrientation = 1,
    local = 100, ///< Attached to the emitter's node.
    localOrientation = 101,
    /// Attached to nothing, but a bullet moves together with its emitter.
    localMove = 200,
    parent = 300, ///< Attached to the target.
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
