/*
 * Builds a hero from its pawn and source settings and leads it from construction to defeat.
 * HeroBranch::Construct hands the settings to the parts of the leaf and then constructs the leaf,
 * which looks up the hero's cultivation and binds itself to it. At the end of a life, Finish
 * clears the archive of the run, and Dead opens the window for a lost mission. Both first ask
 * EnterStage and do nothing if it refuses.
 */
#include "game/roles/heroes/Hero.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/effects/FlipbookEffect.h"
#include "game/items/descriptions/HeroCultivationDescriptor.h"
#include "game/items/descriptions/HeroCultivationWidgetStream.h"
#include "game/player/HeroInput.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/DungeonMissionClearWindow.h"
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "game/shell/DungeonGameState.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(HeroBranch);
ZORVAN_FIELDS(HeroPawnChunk, _heroSource);

void HeroWidgetStream::Defeat() {
    const DungeonHUDLeaf* hud = DungeonHUDLeaf::Get();
    // A missing HUD or window is tolerated; the defeat then simply shows nothing.
    if (DungeonMissionClearWindow* window = hud ? hud->GetCanvas()->missionClearWindow.Get() : nullptr)
        window->Open(false);
}

HeroLeaf::HeroLeaf()
    : bornEffectPlayerLeaf(New<FFlipbookEffectPlayerLeaf>()), deadEffectPlayerLeaf(New<FFlipbookEffectPlayerLeaf>()),
      cultivationDescriptorLeaf(New<HeroCultivationDescriptorLeaf>()) {
    SetParts(stateLeaf, heroBehaviorLeaf, heroSurviveBehaviorLeaf, heroFightBehaviorLeaf, New<HeroAimBehaviorLeaf>());
    playerInputPointer = New<HeroInputLeaf>();
    // The energy part is not handed to SetParts, so it gets its link to the hero here.
    heroEnergyBehaviorLeaf->thisHeroLeaf = this;
}

void HeroLeaf::Construct() {
    BattleRoleLeaf::Construct();
    // These parts are constructed before the cultivation is attached, so their Construct must not
    // rely on it.
    for (Leaf* part : std::initializer_list<Leaf*>{GetAim(), playerInputPointer, heroSurviveBehaviorLeaf,
                                                   heroFightBehaviorLeaf, heroEnergyBehaviorLeaf, GetPoseCache(),
                                                   teleportBehaviorLeaf, bornEffectPlayerLeaf, deadEffectPlayerLeaf})
        ConstructLeaf(part);

    // The hero's class is the key of the lookup, so a new class needs an entry in the table.
    // Without one, construction stops with an exception that gives the path of the node.
    cultivationLeaf = CultivateStateLeaf::Get()->GetCultivation(GetHeroClass());
    if (!cultivationLeaf)
        throw std::runtime_error(GetObject()->GetNode().GetPath() + ": is not in the table of heroes");
    cultivationLeaf->Posses(this);
    // The descriptor must receive the cultivation before it is constructed.
    cultivationDescriptorLeaf->cultivationLeaf = cultivationLeaf;
    ConstructLeaf(cultivationDescriptorLeaf);

    ConstructLeaf(stateLeaf); // constructed after the cultivation, which provides its maximum values
    widgetStreamLeaf->heroPtr = this;
    ConstructLeaf(heroBehaviorLeaf);
}

void HeroLeaf::Init(FProbe* probe) {
    BattleRoleLeaf::Init(probe);
    heroEnergyBehaviorLeaf->Init(probe);
    // Init leaves the hero invisible, so a later step has to show the body.
    GetBodyBehavior()->SetVisible(false);
}

void HeroLeaf::Update(float deltaTime, FProbe* probe) {
    BattleRoleLeaf::Update(deltaTime, probe);
    heroFightBehaviorLeaf->Update(deltaTime, probe);
}

void HeroLeaf::Finish(FProbe* probe) {
    if (!EnterStage(ERoleStage::Finished)) return;
    BattleRoleLeaf::Finish(probe);
    GetHeroBranch()->FinishNative(probe);
    // The archive is cleared as soon as the hero is finished, not when the defeat window opens in
    // Dead. Without a game state there is nothing to clear.
    if (DungeonGameStateLeaf* run = DungeonGameStateLeaf::Get()) run->ClearArchive(probe);
}

void HeroLeaf::Dead(FProbe* probe) {
    if (!EnterStage(ERoleStage::Dead)) return;
    BattleRoleLeaf::Dead(probe);
    GetHeroBranch()->DeadNative(probe);
    widgetStreamLeaf->Defeat();
}

DescriptorLeaf* HeroLeaf::GetDescriptor(FProbe*) { return cultivationDescriptorLeaf; }
VesselBattleLeaf* HeroLeaf::GetVesselBattle() const { return cultivationLeaf->vesselBattleLeaf; }
HeroBranch* HeroLeaf::GetHeroBranch() const { return Cast<HeroBranch>(GetObject()); }
HeroPawnChunk* HeroLeaf::GetHeroPawn() const { return Cast<HeroPawnChunk>(GetPawn()); }
HeroPawnChunk* HeroLeaf::GetHeroClass() const { return GetHeroPawn()->GetHeroClass(); }

HeroPawnChunk::HeroPawnChunk() : heroDescribeSerializerLeaf(New<HeroCultivationWidgetStream>()) {}

void HeroPawnChunk::DataLoaded() {
    CommonPawnChunk::DataLoaded();
    // The source gets its link back to this class before LoadData, so it can already use the link
    // while loading.
    _heroSource->heroClassChunk = this;
    _heroSource->LoadData();
}

void HeroPawnChunk::Init(FProbe* probe) {
    CommonPawnChunk::Init(probe);
    Describe(probe);
}

WidgetStream* HeroPawnChunk::GetDescribeSerializer(FProbe*) { return heroDescribeSerializerLeaf; }
CommonRoleSourceChunkBase* HeroPawnChunk::GetSource() const { return _heroSource.Get(); }
HeroBranch* HeroPawnChunk::GetHero() const { return Cast<HeroBranch>(GetRoleRoot()); }

void HeroBranch::Edit() {
    BattleRoleBranch::Edit();
    EnrolLeaf(heroLeaf);
}

void HeroBranch::Construct() {
    BattleRoleBranch::Construct();
    const HeroSourceChunk& source = *GetHeroPawn()->_heroSource;
    // The settings are assigned before ConstructLeaf at the end, so the parts already have them
    // when they are constructed.
    GetHeroState()->surviveStatisticData = source.GetSurvive();
    GetHeroBehavior()->actionDefine = source.GetRoleAction();
    GetHeroSurvive()->actionDefine = source.GetRoleAction();
    GetHeroEnergy()->defaultStatisticData = source.GetDefaultAttribute();
    GetTeleport()->actionDefine = source.GetHeroAction();
    ConstructLeaf(heroLeaf);
}

void HeroBranch::FinishNative(FProbe*) {
    // With unscaled time, the body's animation keeps its speed even if game time is slowed or
    // stopped. DeadNative returns to normal time.
    if (Animator* animator = GetBodyModel()->GetAnimationPlayer()) animator->updateMode = AnimationUpdateMode::Unscaled;
}

void HeroBranch::DeadNative(FProbe*) {
    if (Animator* animator = GetBodyModel()->GetAnimationPlayer()) animator->updateMode = AnimationUpdateMode::Normal;
}

HeroInputLeaf* HeroBranch::GetHeroInput() const { return Cast<HeroInputLeaf>(GetPlayerInput()); }
HeroBranch* HeroBranch::Get() { return CommonDirectorScriptLibrary::GetHero(); }

void FHeroPawnProbeContext::SetHero(HeroLeaf* value) {
    // Both fields change together, so the class always matches the hero given here; null clears
    // both.
    heroLeaf = value;
    heroClass = value ? value->GetHeroClass() : nullptr;
}

} // namespace Zorvan::Game
