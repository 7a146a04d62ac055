/*
 * Chooses which bullet the hero's barrel fires and puts its bullets on the friendly team.
 * GetAmmoClass asks a replacing affix first. Without one, it passes the base class's bullet to the
 * elemental behavior, which swaps it for the variant of the wand group's element.
 */
#include "game/emitters/HeroBulletBarrel.h"

#include "game/ammo/HeroBullet.h"
#include "game/items/wands/HeroWand.h"
#include "game/player/HeroItemGroup.h"
#include "tree/ammo/AmmoReplace.h"

namespace Zorvan::Game {

AmmoAbility* BarrelElementalBulletBehaviorLeaf::GetElementalBulletClass(AmmoAbility* bulletClass) const {
    const auto* bullet = Cast<BulletAmmoChunk>(bulletClass);
    const auto* source = bullet ? Cast<HeroBulletSourceChunk>(bullet->GetSource()) : nullptr;
    const FHeroBulletElementalDefine* variants = source ? source->GetElemental() : nullptr;
    const auto* group = variants ? HeroItemGroupLibrary::GetGroupElementalBehavior(GetSkillObject()) : nullptr;
    // Each lookup depends on the one before it, so a missing source, variant set or group ends
    // here as null and the given class is returned unchanged.
    BulletAmmoChunk* variant = group ? HeroBulletElementalLibrary::GetBullet(*variants, group->elementalType) : nullptr;
    return variant ? variant : bulletClass;
}

void HeroBulletBarrelLeaf::Construct() {
    BattleBulletBarrelLeaf::Construct();
    ConstructLeaf(elementalBulletBehaviorLeaf);
}

void HeroBulletBarrelLeaf::BuildEntity(SkillBranch* component, FProbe* probe) {
    BattleBulletBarrelLeaf::BuildEntity(component, probe);
    if (auto* bullet = Cast<CommonBulletBranch>(component)) bullet->GetLeaf()->teamCategory = ETeamCategory::Friendly;
}

void HeroBulletBarrelLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    BattleBulletBarrelLeaf::AddPortElement(element, probe);
    // A later affix of this type replaces an earlier one. Other elements leave the pointer as it
    // is.
    if (auto* replace = Cast<AmmoReplaceAffixLeaf>(element)) ammoReplaceAffixPtr = replace;
}

AmmoAbility* HeroBulletBarrelLeaf::GetAmmoClass() const {
    // The affix's ammo is final: no elemental variant is looked up for it.
    if (ammoReplaceAffixPtr) return ammoReplaceAffixPtr->GetAmmoClass();
    return elementalBulletBehaviorLeaf->GetElementalBulletClass(BarrelLeaf::GetAmmoClass());
}

HeroWandLeafBase* HeroBulletBarrelLeaf::GetHeroWandLeaf() const { return Cast<HeroWandLeafBase>(wandPointer); }

} // namespace Zorvan::Game
