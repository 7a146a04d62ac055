/*
 * Stages the birth and death of a boss as spells. A source component creates the effect through a
 * virtual factory method, hands over its data and constructs it. The birth effect drives the
 * boss's panel in the battle window. The death effect pauses the game, plays a sound and runs a
 * dark board and a camera look until a timer calls Stopped, which ends them and resumes the game.
 */
#include "game/roles/enemies/BossEffect.h"

#include "engine/core/Describe.h"
#include "game/effects/CameraLook.h"
#include "game/effects/DarkBoard.h"
#include "game/effects/FlipbookEffect.h"
#include "game/effects/SoundEffect.h"
#include "game/player/CommonPlayerController.h"
#include "game/roles/enemies/Boss.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleStatePanel.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BossEffectSourceBranch);
ZORVAN_RECORD(FBossDeadEffectData, pauseDuration);
ZORVAN_FIELDS(BossBornEffectSourceBranch, sound);
ZORVAN_FIELDS(BossDeadEffectSourceBranch, deadEffect, board, cameraLook, sound);

namespace {

BattleStatePanel* FindPanelOfBossBar() {
    // The battle window may be absent, for which callers get null and leave the panel alone.
    const BattleWindow* window = DungeonHUDLeaf::FindBattleWindow();
    return window ? window->GetBattleStatePanel() : nullptr;
}

} // namespace

void BossEffectLeaf::PlaySound(FFlipbookEffectPlayerLeaf* player) {
    // Does nothing without a player or sound data, so a boss effect may be silent.
    if (player && soundData) player->Play(soundData, GetBossObject()->GetTransformProcedure());
}

BossBranch* BossEffectLeaf::GetBossObject() const { return Cast<BossBranch>(GetObject()); }
FlipbookRoleModelLeaf& BossEffectLeaf::GetBossBody() const { return *GetBossObject()->GetBodyModel()->GetLeaf(); }

AnimationNotifyExecutor& BossEffectLeaf::GetRootExecutor() const {
    // The boss is tested first, because GetBossBody dereferences it.
    const AnimationNotify* notify = GetBossObject() ? GetBossBody().GetRootAnimationNotify() : nullptr;
    if (!notify)
        throw std::runtime_error(
            GetObject()->GetNode().GetPath() +
            ": a staged birth or death needs a boss with an AnimationNotify on roleModel.bodyRoot");
    return *notify->GetExecutor();
}

void BossBornEffectLeaf::PlayWidgetEffect() {
    if (BattleStatePanel* panel = FindPanelOfBossBar()) panel->PlayBossBornEffect(GetBossObject());
}

void BossBornEffectLeaf::StopWidgetEffect() {
    if (BattleStatePanel* panel = FindPanelOfBossBar()) panel->StopBossBornEffect(GetBossObject());
}

BossDeadEffectLeaf::BossDeadEffectLeaf()
    : darkBoardEffectLeaf(New<DarkBoardEffectLeaf>()), cameraLookEffectLeaf(New<CameraLookEffectLeaf>()) {}

void BossDeadEffectLeaf::Construct() {
    BossEffectLeaf::Construct();
    ConstructLeaf(darkBoardEffectLeaf);
    // The camera movement is handed over before the leaf is constructed. The player controller
    // must therefore exist by the time this effect is constructed.
    cameraLookEffectLeaf->cameraMovement = CommonPlayerControllerBranch::Get()->GetCameraMovement();
    ConstructLeaf(cameraLookEffectLeaf);
}

void BossDeadEffectLeaf::Play(FProbe* probe) {
    BossEffectLeaf::Play(probe);
    PlaySound(GetBossObject()->GetRole()->GetDeadEffectPlayer());
    darkBoardEffectLeaf->Play(probe);
    cameraLookEffectLeaf->Play(probe);
    GameSystem::Get()->Pause(this); // before Invoke, which resumes the game immediately if the duration is 0
    // The lambda holds a Ref to the probe, so the probe stays alive until the timer fires.
    const auto stop = [this, kept = Ref<FProbe>(probe)] { Stopped(kept); };
    // The game is paused by now, so the delay counts real time. With the default pauseDuration of
    // 1, Stopped runs one second later.
    ComponentExtension::Invoke(*GetObject(), stop, bossDeadEffectData->pauseDuration, true);
}

void BossDeadEffectLeaf::Stopped(FProbe* probe) {
    BossEffectLeaf::Stopped(probe);
    darkBoardEffectLeaf->Stop(probe);
    cameraLookEffectLeaf->Stop(probe);
    // Passes the same object as Pause did, so this effect ends its own pause.
    GameSystem::Get()->Resume(this);
}

void BossDeadEffectLeaf::SetBoardData(FDarkBoardEffectData* value) { darkBoardEffectLeaf->boardData = value; }
void BossDeadEffectLeaf::SetCameraLookData(FCameraLookEffectData* value) {
    cameraLookEffectLeaf->cameraLookData = value;
}

BossBornEffectSourceBranch::BossBornEffectSourceBranch() : sound(New<FSoundEffectData>()) {}

SpellLeaf* BossBornEffectSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) {
    BossBornEffectLeaf* effect = NewBossBornEffect(leaf);
    // The base factory method returns null, so a source whose subclass chooses no effect creates
    // no spell.
    if (!effect) return nullptr;
    effect->soundData = sound;
    effect->Construct();
    return effect;
}

BossDeadEffectSourceBranch::BossDeadEffectSourceBranch()
    : board(New<FDarkBoardEffectData>()), cameraLook(New<FCameraLookEffectData>()), sound(New<FSoundEffectData>()) {}

SpellLeaf* BossDeadEffectSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) {
    BossDeadEffectLeaf* effect = NewBossDeadEffect(leaf);
    if (!effect) return nullptr;
    // The effect keeps a pointer into this component and does not copy the settings, so the
    // component must outlive the effect.
    effect->bossDeadEffectData = &deadEffect;
    effect->soundData = sound;
    effect->SetBoardData(board);
    effect->SetCameraLookData(cameraLook);
    // Comes last, because Construct also constructs the board and camera leaves, which should have
    // their data by then.
    effect->Construct();
    return effect;
}

} // namespace Zorvan::Game
