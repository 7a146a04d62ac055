/*
 * Builds the progress of one hero class and passes its equipment to the hero of a run. The
 * constructor only creates the parts, and Construct then gives them their data and their owner, so
 * it must run before the other methods use them. A weapon comes from the saved record, from the
 * bag or from a newly generated item. Of all the parts, only the equipment and the divine state
 * are written to the save.
 */
#include "game/cultivation/HeroCultivation.h"

#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DivineState.h"
#include "game/cultivation/Meridian.h"
#include "game/cultivation/Soul.h"
#include "game/items/equipment/Weapon.h"
#include "game/roles/heroes/Career.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/stats/Vessel.h"
#include "game/stats/VesselBattle.h"
#include "game/stats/VesselStatistic.h"

namespace Zorvan::Game {

HeroCultivationLeaf::HeroCultivationLeaf(HeroPawnChunk* heroClass)
    : heroClassChunk(heroClass), vesselLeaf(New<VesselLeaf>()), vesselBattleLeaf(New<VesselBattleLeaf>()),
      meridianLeaf(New<MeridianLeaf>()), soulLeaf(New<SoulLeaf>()),
      equipInventoryLeaf(New<CultivateEquipInventoryLeaf>()), divineStateLeaf(New<DivineStateLeaf>()) {}

// Returns null if there is no cultivation state.
HeroCultivationLeaf* HeroCultivationLeaf::Get(HeroBranch* hero) {
    const CultivateStateLeaf* state = CultivateStateLeaf::Get();
    return state ? state->GetCultivation(hero ? hero->GetHeroClass() : state->GetActiveHeroClass()) : nullptr;
}

void HeroCultivationLeaf::Construct() {
    SkillLeaf::Construct();
    const VesselStatisticSourceBranch* statistic = heroClassChunk->_heroSource->_vesselStatistic;
    // The vessel gets its attribute data before it is constructed below, so that its own Construct
    // can already read it.
    vesselLeaf->basicAttributeData = statistic->_basic;
    vesselLeaf->elementalRootData = statistic->_elementalRoot;
    // The owner is set before the part is constructed, so that a part can reach this cultivation
    // during its Construct.
    const auto constructPart = [this](auto* part) {
        part->SetCultivation(this);
        ConstructLeaf(part);
    };
    constructPart(vesselLeaf);
    constructPart(vesselBattleLeaf);
    constructPart(meridianLeaf);
    constructPart(soulLeaf);
    constructPart(equipInventoryLeaf);
    // DivineStateLeaf is not a CultivationPart and has no owner to set, so it does not go through
    // the helper.
    ConstructLeaf(divineStateLeaf);
}

void HeroCultivationLeaf::InitNewHero(FProbe* probe) {
    WeaponChunk* weaponClass = heroClassChunk->_heroSource->_career->weaponClass;
    // If no weapon is generated, the hero stays without one.
    if (CultivateItemChunk* weapon = CultivateItemDirectorLeaf::Get()->GenerateEquip(weaponClass, probe))
        equipInventoryLeaf->MountSubstitute(*weapon);
}

void HeroCultivationLeaf::EnsureWeapon() {
    // A hero who has a weapon keeps it, so a repeated call changes nothing.
    if (equipInventoryLeaf->weaponItemChunk) return;
    const CareerSourceAsset* career = heroClassChunk->_heroSource->_career;
    for (CultivateItemChunk* weapon : CultivateItemInventoryLeaf::Get()->weaponBagLeaf->SelectByCareer(career))
        if (!weapon->GetHolderClass()) return equipInventoryLeaf->MountSubstitute(*weapon);
    InitNewHero();
}

void HeroCultivationLeaf::Reset(FProbe*) {
    equipInventoryLeaf->UnloadAll();
    divineStateLeaf->Reset();
}

void HeroCultivationLeaf::Posses(HeroLeaf* hero, FProbe* probe) {
    // The hero is stored first, so that code reached through Equip already gets him from GetHero.
    heroLeaf = hero;
    equipInventoryLeaf->Equip(hero, probe);
}

void HeroCultivationLeaf::ClearBattleAffixes(FProbe* probe) { vesselBattleLeaf->ClearAffixes(probe); }

HeroLeaf* HeroCultivationLeaf::GetHero() const { return heroLeaf; }

void HeroCultivationLeaf::Serialize(CultivateArchiveSerializer* serializer, FProbe* probe) const {
    equipInventoryLeaf->Serialize(serializer, probe);
    divineStateLeaf->Serialize(serializer, probe);
}

void HeroCultivationLeaf::Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe) {
    equipInventoryLeaf->Deserialize(serializer, probe);
    divineStateLeaf->Deserialize(serializer, probe);
}

} // namespace Zorvan::Game
