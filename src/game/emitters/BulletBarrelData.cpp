/*
 * Loads the settings of bullet barrels and creates barrels from them. DataLoaded fills the fields
 * that content does not contain, and CreateSpell hands the finished settings to a barrel whose
 * class fits the owner. DescribeProperty answers from the settings alone, so it needs no barrel.
 */
#include "game/emitters/BulletBarrelData.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "game/dungeon/gadgets/Turret.h"
#include "game/effects/Indicator.h"
#include "game/emitters/EnemyBulletBarrel.h"
#include "game/emitters/HeroBulletBarrel.h"
#include "game/items/ItemChunk.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/roles/enemies/Enemy.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "tree/item/ItemRouteSource.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FCommonBulletBarrelData, _bulletClass, _attachSlot, _lockRotation, revolve, emitCondition, indicator,
              affixes, playProcedure, onEmit);
ZORVAN_DESCRIBE(CommonBulletBarrelSourceBranch) {
    ZORVAN_OPTIONAL(_barrel, route);
    type.Main("_barrel");
}

// The optional sources may be null and are skipped then. The two hooks are created together with
// the settings, so they are loaded without a test.
void FCommonBulletBarrelData::LoadData() {
    if (_bulletClass) _bulletClass->LoadData();
    for (SkillSourceBranch* source :
         std::initializer_list<SkillSourceBranch*>{_localMuzzle, _worldMuzzle, indicator, emitCondition})
        if (source) source->LoadData();
    for (const FBattleModifierDefine& affix : affixes) affix.LoadData();
    playProcedure->LoadData();
    onEmit->LoadData();
}

void CommonBulletBarrelSourceBranch::DataLoaded() {
    // A missing bullet class is only logged, and loading continues.
    if (!_barrel->_bulletClass) Log::Error(GetNode().GetPath(), ": _bulletClass must be set");
    barrelDefineData = _barrel;
    BulletBarrelSourceBranch::DataLoaded();
    _barrel->sourceBranch = this;
    _barrel->LoadData();
    if (route) route->LoadData();
    // The route must be loaded before its data is fetched. Without a route this stays null, and a
    // barrel that uses its own route then registers no names on it.
    _barrel->routeData = GetRouteDefine();
    _barrel->commonAmmoTickerData = CommonPeriodTickerSourceBranch::GetCommonTickerOf(GetAmmoTickerDefine());
    _barrel->commonMachineTickerData = CommonPeriodTickerSourceBranch::GetCommonTickerOf(GetMachineDefine());
}

FItemRouteData* CommonBulletBarrelSourceBranch::GetRouteDefine() const {
    return route ? route->GetRouteData() : nullptr;
}

namespace {

// The tests run from special to general. An asker without a skill object gets the plain barrel,
// and ownership by a hero item is tested before the role. Enemies are recognized by the role of
// the object, turrets by the object itself.
CommonBulletBarrelLeaf* NewBulletBarrelFor(SkillLeaf* asking) {
    const SkillBranch* object = asking ? asking->GetSkillObject() : nullptr;
    if (!object) return NewFor<CommonBulletBarrelLeaf>(asking);
    if (Cast<HeroItemChunk>(asking->GetOwner())) return NewFor<HeroBulletBarrelLeaf>(asking);
    if (Cast<EnemyBranch>(object->GetRoleObject()) || Cast<TurretBranch>(object))
        return NewFor<EnemyBulletBarrelLeaf>(asking);
    return NewFor<CommonBulletBarrelLeaf>(asking);
}

} // namespace

SpellLeaf* CommonBulletBarrelSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    LoadData();
    CommonBulletBarrelLeaf* barrel = NewBulletBarrelFor(asking);
    barrel->SetDefine(_barrel);
    // The asker's route must be set before Construct, because ConstructRoute falls back to the
    // barrel's own route if none is set by then.
    barrel->SetRoute(IItemRoutable::GetRoute(asking));
    barrel->Construct();
    return barrel;
}

// Asks the route, the settings, the ammo ticker and the builders in this order, and the first
// answer other than NoProperty wins. The counts are the plain settings, without the attributes
// that a barrel would add.
std::string CommonBulletBarrelSourceBranch::DescribeProperty(const std::string& propertyName,
                                                             const std::string& className, FProbe* probe) {
    std::string answer(NoProperty);
    if (route && !className.empty())
        answer = FItemRouteScriptLibrary::DescribeProperty(route, propertyName, className, probe);
    if (answer != NoProperty) return answer;
    if (propertyName == FBattleAttributeSymbol::muzzleCount)
        return HeroItemDescriptorLeaf::ToPropertyColorText(std::to_string(_barrel->revolve->muzzleCount));
    if (propertyName == FBattleAttributeSymbol::machineTickMax && GetMachineDefine())
        return HeroItemDescriptorLeaf::ToPropertyColorText(std::to_string(GetMachineDefine()->tickMax));
    answer = DescribeOne(GetAmmoTickerSource(), propertyName, className, probe);
    return answer != NoProperty ? answer : DescribeFirstOf(GetBuilderSources(), propertyName, className, probe);
}

} // namespace Zorvan::Game
