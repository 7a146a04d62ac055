/*
 * Brings a role to the front of the scene and puts a dark sheet behind it, as a child of the
 * role's node. Play saves the role's position and creates the sheet; Stopped destroys the sheet
 * and puts the role back.
 */
#include "game/effects/DarkBoard.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FDarkBoardEffectData, model);
ZORVAN_DESCRIBE(DarkBoardEffectSourceBranch) {
    ZORVAN_OPTIONAL(board);
    type.Main("board");
}

void DarkBoardEffectLeaf::Play(FProbe* probe) {
    TaskSpellLeaf::Play(probe);
    Node& role = GetObject()->GetNode();
    // Only the first Play saves the position. A second Play before the stop would save z = -10,
    // and the role would then stay in front.
    if (!originPosition) originPosition = role.GetPosition();
    // A smaller z is nearer to the camera. The role is in front, and the dark sheet is right behind it.
    role.SetPosition(Vec3(Vec2(role.GetPosition()), -10));
    // Removes the sheet of an earlier Play, so that two sheets do not darken the scene twice.
    if (darkBoardModel) darkBoardModel->GetNode().Destroy();
    darkBoardModel = boardData && boardData->model ? &Instantiate(*boardData->model, &role) : nullptr;
    if (!darkBoardModel) return;
    darkBoardModel->SetEnabled(true);
    Node& board = darkBoardModel->GetNode();
    board.SetLocalPosition(Vec3(Vec2(board.GetLocalPosition()), 1));
}

void DarkBoardEffectLeaf::Stopped(FProbe* probe) {
    TaskSpellLeaf::Stopped(probe);
    if (darkBoardModel) darkBoardModel->GetNode().Destroy();
    if (originPosition) GetObject()->GetNode().SetPosition(*originPosition);
    originPosition.reset();
}

SpellLeaf* DarkBoardEffectSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe* probe) {
    auto* effect = NewFor<DarkBoardEffectLeaf>(leaf);
    effect->boardData = board;
    effect->Construct();
    return effect;
}

} // namespace Zorvan::Game
