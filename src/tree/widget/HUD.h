#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Owns and constructs all windows that are shown over a scene.
class HUDLeaf : public SkillLeaf {
    ZORVAN_CLASS(HUDLeaf, SkillLeaf)
};

/// Base class for the top component of a scene's screens.
class EngineHUDChunk : public Chunk {
    ZORVAN_CLASS(EngineHUDChunk, Chunk)
};

} // namespace Zorvan::Game
