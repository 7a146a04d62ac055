/*
 * Fires the shots of a wand and lets each step of a combo change them. Construct turns each entry
 * of comboSourceList into a step with the same index. Later, FindStep reads the index of the
 * current animation from the pose in the probe, and Play, MuzzleEmit and BuildEntity take the
 * hook, the settings and the builders from the step that it returns. Without a step they leave
 * these parts out.
 */
#include "game/emitters/BattleBarrel.h"

#include "game/emitters/ComboTicker.h"
#include "game/items/wands/HeroWand.h"
#include "game/items/wands/WandBehavior.h"
#include "game/roles/BattleRole.h"
#include "game/spells/CommonAffectBuilder.h"
#include "tree/domain/PlayerController.h"
#include "tree/muzzle/ShapeMuzzle.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

void BattleBarrelComboLeaf::SetBarrel(BattleBulletBarrelLeaf* value) {
    thisBarrel = value;
    SetObject(value->GetObject());
}

void BattleBarrelComboLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    auto* builder = Cast<SkillBuilderLeaf>(element);
    if (!builder) return;
    auto* poseBuilder = Cast<CommonAffectBuilderLeaf>(builder);
    if (!poseBuilder || !Cast<PoseAffectBuilderSourceBranch>(builder->GetSource())) return builders.push_back(builder);
    // A pose belongs to the wand and not to a bullet, so its builder is stored there under the
    // index of this step. With any other kind of wand, the element has no effect.
    if (auto* wand = Cast<HeroWandLeaf>(thisBarrel->wandPointer)) {
        wand->AddPoseBuilder(index, poseBuilder, probe);
        poseBuilder->Init(probe);
    }
}

void BattleBulletBarrelLeaf::Construct() {
    CommonBulletBarrelLeaf::Construct();
    // Remembered before a shot can change the barrel's settings, because MuzzleEmit returns to
    // them for steps without their own.
    wandBarrelDefine = GetDefine();
    // A wand that only plays a spell has no settings for bullets, but its parts still need a route to find each other.
    if (!wandBarrelDefine) ConstructRoute(nullptr);
    comboList.clear();
    for (ComboSourceBranch* source : comboSourceList) ConstructCombo(source);
}

void BattleBulletBarrelLeaf::ConstructCombo(ComboSourceBranch* source) {
    auto* step = NewLeaf<BattleBarrelComboLeaf>();
    step->index = static_cast<int>(comboList.size());
    step->SetBarrel(this);
    comboList.push_back(step);
    // An entry without a source still takes its place in comboList. Otherwise the later steps
    // would move up and no longer match the clips of the pose.
    if (!source) return;

    step->ammoClass = source->GetAmmoClassChunk();
    if (source->_barrel) step->barrelDefine = source->_barrel->GetBarrel();
    if (FFlipbookProcedureSourceData* play = source->GetBarrelPlayProcedure(); play && play->IsBound()) {
        step->onPlay = NewOwned<FFlipbookProcedure>(step);
        ConstructProcedure(step->onPlay);
        play->CreateAction(step->onPlay, this, nullptr);
    }
    if (const auto* shaped = Cast<ShapeMuzzleSourceBranch>(source->GetMuzzleSource()))
        step->muzzleDefine = shaped->GetShape();
    for (SkillBuilderSourceBranch* builderSource : source->GetBuilderSources())
        if (auto* builder = builderSource ? builderSource->GetSpell<SkillBuilderLeaf>(this, nullptr) : nullptr)
            step->builders.push_back(builder);
    // The step is stored under its source, so that other parts on the route can look it up.
    GetRoute()->Set(source, step);
}

void BattleBulletBarrelLeaf::Init(FProbe* probe) {
    CommonBulletBarrelLeaf::Init(probe);
    for (BattleBarrelComboLeaf* step : comboList) InitProcedure(step->onPlay, probe);
}

BattleBarrelComboLeaf* BattleBulletBarrelLeaf::FindStep(FProbe* probe) const {
    const auto* pose = comboList.empty() ? nullptr : FindProbe<FPoseTransformProbeContext>(probe);
    if (!pose || !pose->comboPoseCasterPointer) return nullptr;
    // With 3 steps, the animation indexes 0, 1 and 2 select their own steps, and index 4 is cut to
    // 2.
    return comboList[std::min(static_cast<std::size_t>(pose->comboPoseCasterPointer->GetAnimationIndex()),
                              comboList.size() - 1)];
}

void BattleBulletBarrelLeaf::Play(FProbe* probe) {
    if (const BattleBarrelComboLeaf* step = FindStep(probe)) PerformProcedure(step->onPlay, probe);
    CommonBulletBarrelLeaf::Play(probe);
}

void BattleBulletBarrelLeaf::MuzzleEmit(float band, float width, FProbe* probe) {
    if (const BattleBarrelComboLeaf* step = FindStep(probe)) {
        // The last shot may have left the settings of another step, so they are chosen anew for
        // each shot that has a step.
        ChangeBarrel(step->barrelDefine ? step->barrelDefine : wandBarrelDefine, probe);
        InitBarrel();
        // A step's bullet class counts only if the step has no barrel settings of its own. It then
        // replaces just the bullet and keeps the wand's other settings.
        if (!step->barrelDefine && step->ammoClass) BarrelLeaf::SetAmmoClass(step->ammoClass);
        // The step's muzzle comes first, then the local muzzle of the barrel's settings. If the
        // barrel has no settings either, null is passed.
        ChangeMuzzle(step->muzzleDefine || !GetDefine() ? step->muzzleDefine : GetDefine()->GetLocalMuzzle(), probe);
    }
    CommonBulletBarrelLeaf::MuzzleEmit(band, width, probe);
}

// Prepares a bullet from the general to the special: first the base class, then the wand's
// behaviours, then the current step. A later builder therefore meets the changes of the earlier
// ones.
void BattleBulletBarrelLeaf::BuildEntity(SkillBranch* component, FProbe* probe) {
    CommonBulletBarrelLeaf::BuildEntity(component, probe);
    if (wandPointer)
        for (BattleWandBehaviorLeaf* behavior : wandPointer->GetBehaviors()) behavior->Build(component, probe);
    if (const BattleBarrelComboLeaf* step = FindStep(probe))
        for (SkillBuilderLeaf* builder : step->builders)
            if (builder) builder->Build(component, probe);
}

void BattleBulletBarrelLeaf::EntityEmitted(SkillBranch* component, FProbe* probe) {
    CommonBulletBarrelLeaf::EntityEmitted(component, probe);
    if (PlayerControllerRootBranch* player = PlayerControllerRootBranch::Get())
        player->GetAmmoEmitListener()->Broadcast(component, probe);
}

BattleRoleBranch* BattleBulletBarrelLeaf::GetBattleRole() const { return Cast<BattleRoleBranch>(GetRole()); }

} // namespace Zorvan::Game
