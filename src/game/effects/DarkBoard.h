#pragma once

#include <optional>

#include "engine/render/SpriteRenderer.h"
#include "tree/spell/Effect.h"
#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

/// Names the template of the dark sheet that dims the scene.
class FDarkBoardEffectData : public PlainObject {
    ZORVAN_CLASS(FDarkBoardEffectData, PlainObject)
public:
    Ptr<SpriteRenderer> model;
};

/// Dims everything behind a role, so that the player looks at the role. Lasts until Stop is called.
class DarkBoardEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(DarkBoardEffectLeaf, TaskSpellLeaf)
public:
    FDarkBoardEffectData* boardData = nullptr;

    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;

private:
    Ptr<SpriteRenderer> darkBoardModel;
    /// The position of the role before the effect moved it to the front. Empty while the scene is not dimmed.
    std::optional<Vec3> originPosition;
};

/// Creates an effect that dims everything behind a role.
class DarkBoardEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(DarkBoardEffectSourceBranch, EffectSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FDarkBoardEffectData* board = New<FDarkBoardEffectData>();
};

} // namespace Zorvan::Game
