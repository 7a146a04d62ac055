/*
 * Builds a barrel that fires bullets and gives each new bullet its values. Construct creates the
 * parts from the settings, Init selects the ammo and the muzzle, and Mounted looks up the slot of
 * the role. For a shot, FindAttach supplies the parent node, while BuildEntity and EntityEmitted
 * adjust the bullet. SetDefine points barrelDefineData and barrelDefineBase at the same settings,
 * and the bullet code reads them again for each bullet, so new settings take effect without a new
 * barrel.
 */
#include "game/emitters/BulletBarrel.h"

#include "game/ammo/CommonBullet.h"
#include "game/ammo/FlipbookAmmoMovement.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/effects/Indicator.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/player/HeroItemGroup.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ItemAffixCollector.h"
#include "tree/item/ItemRouteSource.h"

namespace Zorvan::Game {

int CommonRevolveChamberPropertyLeaf::GetEmitCount(FProbe* probe) {
    return RoundToInt(static_cast<float>(defineData->RandEmitCount()) + emitCountAttributeLeaf->GetValue(probe));
}

int CommonRevolveChamberPropertyLeaf::GetMuzzleCount(FProbe* probe) {
    return RoundToInt(static_cast<float>(defineData->RandMuzzleCount()) + muzzleCountAttributeLeaf->GetValue(probe));
}

// Binds the same two leaves that GetEmitCount and GetMuzzleCount read, so a change made through
// the formula shows up at their next call.
void CommonRevolveChamberPropertyLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe*) {
    formula->BindAttribute(FBattleAttributeSymbol::emitCount, emitCountAttributeLeaf);
    formula->BindAttribute(FBattleAttributeSymbol::muzzleCount, muzzleCountAttributeLeaf);
}

void CommonBulletBarrelLeaf::Construct() {
    CommonBarrelLeaf::Construct();
    ConstructLeaf(muzzleSelectorLeaf);
    // A barrel without settings skips all parts, but its attributes are still bound to the formula
    // below.
    if (barrelDefineData) ConstructParts(*barrelDefineData);

    CommonFormulaLeaf* formula = GetFormula();
    formula->BindAttribute(FBattleAttributeSymbol::emitSpeed, emitSpeedAttributeLeaf);
    formula->BindAttribute(FBattleAttributeSymbol::emitSpeedReduce, emitSpeedReduceAttributeLeaf);
    chamberPropertyLeaf->AttachFormula(formula, nullptr);
    machinePropertyLeaf->AttachFormula(formula, nullptr);
    // The builders of the settings are constructed in ConstructParts, so this loop must run after
    // it. Builders that have no attributes of their own are passed over.
    for (SkillBuilderLeaf* builder : GetBuilders())
        if (auto* combinable = Cast<IFormulaCombinable>(builder)) combinable->AttachFormula(formula, nullptr);
}

// The order matters at the start: ConstructRoute registers the barrel under sourceBranch, so that
// field must be set first, and CreateAmmoTicker later registers the ticker on the route that
// ConstructRoute has set up.
void CommonBulletBarrelLeaf::ConstructParts(FCommonBulletBarrelData& define) {
    sourceBranch = define.sourceBranch;
    ConstructRoute(define.routeData);

    RevolveChamberLeaf* chamber = RevolveChamberSourceBranch::Create(define.revolve, this);
    chamberPropertyLeaf->SetChamber(chamber);
    ConstructLeaf(chamberPropertyLeaf);
    chamberPointer = chamber;
    ConstructChamber();

    define.playProcedure->CreateAction(onPlay, this, nullptr);
    define.onEmit->CreateAction(onEmit, this, nullptr);
    CreateMachine(define);
    if (define.ammoTickerData) CreateAmmoTicker(define.ammoTickerData, define.commonAmmoTickerData);

    // There are two ways to get a local muzzle. If the settings supply muzzle data, only the data
    // is kept here and Init selects the muzzle with its probe. Otherwise the muzzle source creates
    // the muzzle at once.
    muzzleDefineData = define.GetLocalMuzzle();
    if (MuzzleSourceBranch* local = define._localMuzzle; local && !muzzleDefineData)
        localMuzzlePointer = local->GetMuzzle(this, nullptr);
    if (MuzzleSourceBranch* world = define._worldMuzzle) worldMuzzlePointer = world->GetMuzzle(this, nullptr);
    lockRotation = define._lockRotation;

    ConstructBuilders(define.builderList);
    if (define.emitCondition) emitConditionPtr = define.emitCondition->GetSpell<SpellConditionLeaf>(this, nullptr);
    itemAffixCollectorLeaf->affixDataList = define.affixes;
    itemAffixCollectorLeaf->Construct();
    // This return ends the method for barrels without an indicator, so steps that all barrels need
    // must stand above it.
    if (!define.indicator) return;
    indicatorEffectPlayerPtr = define.indicator->CreateEffect(this, nullptr);
    indicatorEffectPlayerPtr->barrelPtr = this;
}

// Leaves machinePointer untouched if the settings have no machine data, the data has no source, or
// the source yields no ticker. Init and DescribeProperty therefore test the pointer. The property
// leaf must know its ticker, barrel and data before its Construct is called.
void CommonBulletBarrelLeaf::CreateMachine(FCommonBulletBarrelData& define) {
    PeriodTickerSourceBranch* source = define.machineData ? define.machineData->sourceBranch.Get() : nullptr;
    auto* machine = source ? source->GetSpell<PeriodTickerLeaf>(this, nullptr) : nullptr;
    if (!machine) return;
    machinePropertyLeaf->SetTicker(machine);
    machinePropertyLeaf->SetBarrel(this);
    machinePropertyLeaf->commonTickerData = define.commonMachineTickerData;
    machinePropertyLeaf->Construct();
    machinePointer = machine;
    ConstructMachine();
}

void CommonBulletBarrelLeaf::Init(FProbe* probe) {
    CommonBarrelLeaf::Init(probe);
    if (barrelDefineBase) InitMuzzleOffsets(*barrelDefineBase);
    InitBarrel();
    if (muzzleDefineData) InitMuzzle(probe);
    if (machinePointer) machinePointer->Init(probe);
}

void CommonBulletBarrelLeaf::InitBarrel() {
    if (barrelDefineBase) BarrelLeaf::SetAmmoClass(barrelDefineBase->GetAmmoClass());
}

void CommonBulletBarrelLeaf::InitMuzzle(FProbe* probe) {
    localMuzzlePointer = muzzleSelectorLeaf->Select(muzzleDefineData, probe);
}

// Swaps only the settings and the ammo. The chamber, machine, muzzle, hooks, builders and
// lockRotation remain those made by ConstructParts, and the slot remains the one found in Mounted.
// If `define` is null, the ammo selected before stays selected.
void CommonBulletBarrelLeaf::ChangeBarrel(FCommonBulletBarrelData* define, FProbe*) {
    if (define == barrelDefineData) return;
    SetDefine(define);
    InitBarrel();
}

void CommonBulletBarrelLeaf::ChangeMuzzle(FMuzzleData* muzzleDefine, FProbe* probe) {
    if (muzzleDefine == muzzleDefineData) return;
    muzzleDefineData = muzzleDefine;
    InitMuzzle(probe);
    // Muzzles are refreshed at the beginning of each volley. The new muzzle was set after that, so it is refreshed
    // here.
    if (localMuzzlePointer) localMuzzlePointer->Refresh(probe);
}

void CommonBulletBarrelLeaf::Mounted(FProbe* probe) {
    CommonBarrelLeaf::Mounted(probe);
    machinePropertyLeaf->Mounted(probe);
    const auto* role = Cast<CommonRoleBranch>(GetRole());
    // The slot is looked up once here and kept for FindAttach. A change of settings does not move
    // it until Mounted runs again.
    if (role && barrelDefineData && barrelDefineData->_attachSlot)
        attachSlotNode = role->GetSlotNode(barrelDefineData->_attachSlot.Get());
}

Node* CommonBulletBarrelLeaf::FindAttach(FProbe*) {
    if (Node* slot = attachSlotNode) return slot;
    const StageDirectorLeaf* director = StageDirectorLeaf::Get();
    const DungeonArenaLeaf* arena = director ? director->GetCurrentArena() : nullptr;
    return arena && arena->IsRoomVisible() ? arena->GetRoomRootSlot() : nullptr;
}

// The order decides who has the last word: first the values from the settings, then the base
// class, and finally the builders of the item group's elemental behavior, which see the bullet as
// the earlier steps left it.
void CommonBulletBarrelLeaf::BuildEntity(SkillBranch* component, FProbe* probe) {
    if (auto* bullet = Cast<CommonBulletBranch>(component); bullet && barrelDefineBase) BuildBullet(*bullet, probe);
    CommonBarrelLeaf::BuildEntity(component, probe);
    if (const auto* elemental = HeroItemGroupLibrary::GetGroupElementalBehavior(GetSkillObject()))
        for (SkillBuilderLeaf* builder : elemental->builderList) builder->Build(component, probe);
}

void CommonBulletBarrelLeaf::BuildBullet(CommonBulletBranch& bullet, FProbe* probe) {
    CommonBulletLeaf& leaf = *bullet.GetLeaf();
    // The step of a combo decides whether its bullets have a lifetime. The length of the lifetime comes from the wand's
    // barrel.
    if (barrelDefineBase->ammoTickerData && GetAmmoTickerProperty()->tickerData)
        leaf.BuildTimer(GetAmmoTickerProperty(), probe);
    // The speed is drawn separately for each bullet, so bullets of one volley can differ in speed.
    if (barrelDefineBase->movementData) leaf.movementLeaf->SetEmitSpeed(RandEmitSpeed(probe));
    if (barrelDefineBase->penetrateData) leaf.BuildPenetrate(barrelDefineBase, probe);
    // Only a hero's barrel sets the team here. For other roles the bullet keeps the team it
    // already has.
    if (Cast<HeroBranch>(GetRole())) leaf.teamCategory = ETeamCategory::Friendly;
}

// Adds emitSpeed to the range before the draw and applies the reduction to the drawn value. For
// example, if the raised range yields 11 and emitSpeedReduce is 0.25, the speed is 11 * 0.75 =
// 8.25. Without movement settings the speed is 0.
float CommonBulletBarrelLeaf::RandEmitSpeed(FProbe* probe) {
    const FBulletMovementDefine* movement = barrelDefineBase ? barrelDefineBase->movementData : nullptr;
    if (!movement) return 0;
    const RandFloat range = movement->GetEmitSpeedRand() + emitSpeedAttributeLeaf->GetValue(probe);
    return range.Get() * (1 - emitSpeedReduceAttributeLeaf->GetValue(probe));
}

void CommonBulletBarrelLeaf::EntityEmitted(SkillBranch* component, FProbe* probe) {
    const Vec2 direction = emitRotation * Vec3(1, 0, 0); // a copy, since the emit hook may fire this barrel again
    CommonBarrelLeaf::EntityEmitted(component, probe);
    // With lockRotation, CalculateEmitTransform gives the bullet no rotation, so its direction
    // cannot be read from its transform. It is handed to the movement here instead: an
    // emitRotation of 90 degrees around z turns (1, 0, 0) into the direction (0, 1).
    const auto* bullet = lockRotation ? Cast<CommonBulletBranch>(component) : nullptr;
    if (auto* flight = bullet ? Cast<FlipbookAmmoMovementLeaf>(bullet->GetMovement()) : nullptr)
        flight->directionVector = direction;
}

std::string CommonBulletBarrelLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                     FProbe* probe) {
    // A class name directs the question to the route first. NoProperty means that the route has no
    // answer, and the search goes on with the barrel's own values, which include the attributes.
    if (GetRoute() && !className.empty())
        if (std::string answer = FItemRouteScriptLibrary::DescribeProperty(GetRoute(), propertyName, className, probe);
            answer != NoProperty)
            return answer;
    if (propertyName == FBattleAttributeSymbol::muzzleCount && chamberPointer)
        return HeroItemDescriptorLeaf::ToPropertyColorText(std::to_string(chamberPropertyLeaf->GetMuzzleCount(probe)));
    if (propertyName == FBattleAttributeSymbol::machineTickMax && machinePointer)
        return HeroItemDescriptorLeaf::ToPropertyColorText(std::to_string(machinePropertyLeaf->GetTickMax(probe)));
    return CommonBarrelLeaf::DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game
