#pragma once

#include <optional>

#include "engine/render/SpriteRenderer.h"
#include "tree/spell/Spell.h"
#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

/// The template of the sheet that dims the scene.
class FDarkBoardEffectData : public PlainObject {
    ZORVAN_CLASS(FDarkBoardEffectData, PlainObject)
public:
    Ptr<SpriteRenderer> model;
};

/// Dims everything behind a role until it is stopped.
class DarkBoardEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(DarkBoardEffectLeaf, TaskSpellLeaf)
public:
    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;

    FDarkBoardEffectData* boardData = nullptr;

private:
    Ptr<SpriteRenderer> darkBoardModel;
    /// Of the role, for as long as it stands in front.
    std::optional<Vec3> originPosition;
};

/// Makes a dark board for the role whose hook it stands in.
class DarkBoardEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(DarkBoardEffectSourceBranch, EffectSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FDarkBoardEffectData* board = New<FDarkBoardEffectData>();
};

} // namespace Zorvan::Game
