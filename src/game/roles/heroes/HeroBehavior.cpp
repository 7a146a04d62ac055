#include "game/roles/heroes/HeroBehavior.h"

#include "game/ammo/AmmoTarget.h"
#include "game/damage/DungeonDamage.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/effects/FloatingNumber.h"
#include "game/items/wands/CardWand.h"
#include "game/player/DungeonPlayerController.h"
#include "game/player/HeroInventory.h"
#include "game/player/HeroItemGroup.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"
#include "game/shell/GameConfig.h"
#include "game/stats/RoleStatistic.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

namespace {

HeroLeaf& GetHeroOf(const RoleBehaviorLeaf& behavior) { return *static_cast<HeroLeaf*>(behavior.GetCommonRole()); }

HeroItemGroupLeaf* FindGroupOfButton(FProbe* probe) {
    const auto* button = Cast<FIndexProbeContext>(probe);
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    return button && inventory ? inventory->GetGroupByInput(button->GetIndex()) : nullptr;
}

/// Returns what a hero looks at in the present room between fights: its chest, or else its gate.
const Node* FindThingToStareAt() {
    const StageDirectorLeaf* director = StageDirectorLeaf::Get();
    const DungeonArenaLeaf* arena = director ? director->GetCurrentArena() : nullptr;
    const DungeonRoomBranch* room = arena ? arena->GetRoom() : nullptr;
    if (!room) return nullptr;
    for (const RoomInteractorSlotMuzzleLeaf* row : {room->GetChestSlotMuzzle(), room->GetGateSlotMuzzle()})
        if (row && row->HasGadget()) return row->GetSlot(0, 1); // the middle of the row
    return nullptr;
}

} // namespace

void HeroBehaviorLeaf::Pause(FProbe* probe) {
    BattleRoleBehaviorLeaf::Pause(probe);
    CancelPoses();
}

void HeroBehaviorLeaf::Finished(FProbe* probe) {
    BattleRoleBehaviorLeaf::Finished(probe);
    CancelPoses();
}

void HeroBehaviorLeaf::CancelPoses() {
    PoseCacheBehaviorLeaf* poseCache = GetBattleRole()->GetPoseCache();
    poseCache->ExpireNextWand(); // otherwise each cancelled pose would start the next
    if (const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get())
        for (const EHeroItemGroupType group : {EHeroItemGroupType::Main, EHeroItemGroupType::Sub})
            inventory->GetGroup(group)->Cancel(PoseCacheBehaviorLeaf::GetStopProcedure());
    poseCache->StopWand();
}

void HeroSurviveBehaviorLeaf::Construct() {
    BattleSurviveBehaviorLeaf::Construct();
    hurtGuardTask.emplace(*GetObject());
}

void HeroSurviveBehaviorLeaf::Clear(FProbe* probe) {
    hurtGuard = false;
    BattleSurviveBehaviorLeaf::Clear(probe);
}

void HeroSurviveBehaviorLeaf::Hurt(FAmmoTargetProbeContext* context) {
    if (std::exchange(hurtGuard, true)) return;
    hurtGuardTask->Invoke([this] { hurtGuard = false; }, HurtGuardDuration);

    HeroLeaf& hero = GetHeroOf(*this);
    const VesselBattleLeaf* attributes = hero.GetVesselBattle();
    FDungeonDamage* damage = context->GetDamage();
    if (NumberExtention::RandRate(attributes->GetAgility())) {
        damage->evadeFlag = true;
        damage->valueData = 0;
    }
    BattleSurviveBehaviorLeaf::Hurt(context);
    damage->valueData *= std::max(LeastHurtShare, 1 - attributes->GetHurtReduce());
    hero.GetBodyModel()->PlayFlashEffect(context);

    HeroRoleStateLeaf* state = hero.GetHeroState();
    damage->resultValue = -state->AddHealth(-damage->valueData);
    const bool isFatal = damage->fatalFlag;
    hurtListeners(context);
    DungeonPlayerControllerBranch::Get()->PlayDamageNumber(damage);
    if (state->GetHealth() > 0) return;

    if (const GameConfigAsset* config = GameConfigAsset::Get(); config && config->debug.hero.autoRevive)
        state->AddHealthFraction(1);
    else if (isFatal)
        GetRole()->Finish(context);
    else
        state->AddHealth(1);
}

void HeroSurviveBehaviorLeaf::Heal(FAmmoTargetProbeContext* context) {
    FDungeonDamage* damage = context->GetDamage();
    damage->resultValue = GetHeroOf(*this).GetHeroState()->AddHealth(damage->valueData);
    DungeonPlayerControllerBranch::Get()->PlayRecoverNumber(damage);
}

void HeroSurviveBehaviorLeaf::RecoverMana(FAmmoTargetProbeContext* context) {
    GetHeroOf(*this).GetHeroState()->AddManaFraction(context->GetDamage()->valueData);
}

void HeroFightBehaviorLeaf::Construct() {
    FightBehaviorLeaf::Construct();
    ConstructLeaf(amuletUseNotify);
}

void HeroFightBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    FightBehaviorLeaf::Update(deltaTime, probe);
    if (const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get())
        for (const auto group : {EHeroItemGroupType::Sub, EHeroItemGroupType::Dash, EHeroItemGroupType::Magic})
            inventory->GetGroup(group)->UseEarlyClick();
    const HeroLeaf& hero = GetHeroOf(*this);
    if (!fightingFlag || hero.GetTeleport()->flyingFlag || hero.GetStage() >= ERoleStage::Finished) return;
    const auto& amulets = HeroInventoryLeaf::Get()->GetGroup(EHeroItemGroupType::Amulet)->concertWandList;
    for (std::size_t i = 0; i < amulets.size(); ++i) {
        CardWandLeaf* amulet = amulets[i];
        if (!amulet->CanUse(probe)) continue;
        amulet->Use(probe);
        amuletUseNotify->Broadcast(amulet->GetSkillObject(), probe);
    }
}

void HeroFightBehaviorLeaf::StartAttack(FProbe* probe) {
    if (HeroItemGroupLeaf* group = FindGroupOfButton(probe)) group->Use(probe);
}

void HeroFightBehaviorLeaf::StopAttack(FProbe* probe) {
    if (HeroItemGroupLeaf* group = FindGroupOfButton(probe)) group->Cancel(probe);
}

void HeroAimBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    PreUpdateAim();
    AimBehaviorLeaf::Update(deltaTime, probe);
}

void HeroAimBehaviorLeaf::PreUpdateAim() {
    const HeroBranch& hero = *GetHeroOf(*this).GetHeroBranch();
    stareDirectionVector = aimDirectionVector;
    const RadarBranch* radar = hero._radar;
    aimEnemyTargetBranch = radar ? Cast<EnemyBranch>(radar->FindNearTarget(*hero._slots._pivot)) : nullptr;

    const bool followsTarget = aimEnemyTargetBranch && !aimControlContainer.IsOn();
    aimDirectionVector =
        followsTarget ? aimEnemyTargetBranch->GetPivotPosition() - hero.GetPivotPosition() : inputDirectionVector;
    if (aimEnemyTargetBranch || hero.GetHeroFight()->fightingFlag) return;
    constexpr Vec2 Above(0, 2);
    if (const Node* thing = FindThingToStareAt())
        stareDirectionVector = Vec2(thing->GetPosition()) - hero.GetPivotPosition() + Above;
}

CommonRoleBranch* HeroAimBehaviorLeaf::GetTarget() const { return aimEnemyTargetBranch.Get(); }
Vec2 HeroAimBehaviorLeaf::GetStareDirection() const { return GetMirrorRotation(stareDirectionVector) * Vec3(1, 0, 0); }

void HeroEnergyBehaviorLeaf::Construct() {
    RoleBehaviorLeaf::Construct();
    if (defaultStatisticData) manaRecoverSpeed->SetInitial(defaultStatisticData->_manaRecover);
    ConstructLeaf(manaRecoverSpeed);
    manaRecoverTask.emplace(*GetObject());
}

void HeroEnergyBehaviorLeaf::Init(FProbe* probe) {
    RoleBehaviorLeaf::Init(probe);
    manaRecoverTask->StartTask(RecoverMana());
}

Routine HeroEnergyBehaviorLeaf::RecoverMana() {
    for (;;) {
        if (thisHeroLeaf->GetHeroFight()->fightingFlag) {
            const float scale = 1 + thisHeroLeaf->GetVesselBattle()->GetManaRecoverScale();
            thisHeroLeaf->GetHeroState()->AddManaFraction(manaRecoverSpeed->GetValue() * scale);
            co_await Seconds(0.1f);
        }
        co_await NextFrame();
    }
}

void HeroEnergyBehaviorLeaf::CostMana(float value, FProbe*) { thisHeroLeaf->GetHeroState()->AddMana(-value); }

bool HeroEnergyBehaviorLeaf::HasEnoughMana(float value, FProbe*) const {
    return value <= thisHeroLeaf->GetHeroState()->GetMana();
}

void HeroEnergyBehaviorLeaf::PlayManaOutMessage() {
    if (std::exchange(floatingMessageGuard, true)) return;
    DungeonPlayerControllerBranch* controller = DungeonPlayerControllerBranch::Get();
    if (const FloatingNumberEffectGroupAsset* numbers = controller->GetFloatingNumberEffectGroup())
        controller->PlayFloatingMessage(numbers->_manaOutMessage, thisHeroLeaf->GetHeroBranch());
    ComponentExtension::Invoke(
        *GetObject(), [this] { floatingMessageGuard = false; }, 0.5f);
}

} // namespace Zorvan::Game
