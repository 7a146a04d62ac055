#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Stands for all that is shown over a scene: it owns and constructs the windows.
class HUDLeaf : public SkillLeaf {
    ZORVAN_CLASS(HUDLeaf, SkillLeaf)
};

/// The base of the objects that hold the screens of a scene.
class EngineHUDChunk : public Chunk {
    ZORVAN_CLASS(EngineHUDChunk, Chunk)
};

} // namespace Zorvan::Game
