/*
 * Holds the behavior that weapons and armor share, and keeps the attributes of a hero in step with
 * the equipped piece. Mount records the hero class and adds the attributes to the vessel of that
 * hero. Unload takes them out again and then forgets the class. Both work from the list that
 * GetEquipAttributes builds, so the attributes must not change while the piece is worn.
 */
#include "game/items/equipment/CultivateEquip.h"

#include "engine/core/Describe.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/EquipAttribute.h"
#include "game/stats/Vessel.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CultivateEquipSourceBranch, _itemName);

void CultivateEquipLeaf::Construct() {
    EquipLeaf::Construct();
    ConstructLeaf(stateLeaf);
}

void CultivateEquipLeaf::Init(FProbe* probe) {
    EquipLeaf::Init(probe);
    mainLevelValue = subLevelValue = 0;
    mainAttributeLeaf = nullptr;
    guidValue = {};
    subAttributeList.clear();
    stateLeaf->Init(probe);
}

void CultivateEquipLeaf::Clear(FProbe* probe) {
    // If a hero wears the equipment, its attributes must be removed from the hero.
    if (holderClassChunk) Unload(probe);
    // The attributes may be dropped only after Unload, which goes through them to find what to
    // remove from the vessel.
    mainAttributeLeaf = nullptr;
    subAttributeList.clear();
    EquipLeaf::Clear(probe);
}

void CultivateEquipLeaf::Generate(FProbe*) {
    guidValue = Guid::New();
    stateLeaf->dropDateTime = DateTime::Now();
}

void CultivateEquipLeaf::Mount(FProbe* probe) {
    EquipLeaf::Mount(probe);
    const auto* context = Cast<FHeroPawnProbeContext>(probe);
    if (!context) return;
    // The class must be stored first, because GetHolderCultivation searches by it. It stays set
    // even if no cultivation is found.
    holderClassChunk = context->heroClass;
    const HeroCultivationLeaf* holder = GetHolderCultivation();
    if (!holder) return;
    for (EquipAttributeLeaf* attribute : GetEquipAttributes()) {
        holder->vesselLeaf->AddAttribute(attribute, probe);
        // An attribute can bring a second, high attribute with it. Both must be added here and
        // removed in Unload, or the vessel would keep one of them.
        if (attribute->GetHighAttribute()) holder->vesselLeaf->AddAttribute(attribute->GetHighAttribute(), probe);
    }
}

void CultivateEquipLeaf::Unload(FProbe* probe) {
    if (const HeroCultivationLeaf* holder = GetHolderCultivation()) {
        for (EquipAttributeLeaf* attribute : GetEquipAttributes()) {
            holder->vesselLeaf->RemoveAttribute(attribute, probe);
            if (attribute->GetHighAttribute())
                holder->vesselLeaf->RemoveAttribute(attribute->GetHighAttribute(), probe);
        }
    }
    // The class is cleared only after the loop, since the vessel is found through it. For a piece
    // that is not worn, the loop is skipped.
    holderClassChunk = nullptr;
    EquipLeaf::Unload(probe);
}

float CultivateEquipLeaf::GetAttributeValue(const std::string& symbol) const {
    for (EquipAttributeLeaf* attribute : GetEquipAttributes()) {
        const std::string own = attribute->GetSymbol();
        // A request for attack is also met by attackLow. The first match wins and the main
        // attribute is checked first, so a main value of 50 hides a sub value of 10 with the same
        // symbol.
        if (own == symbol || (symbol == FBattleAttributeSymbol::attack && own == FBattleAttributeSymbol::attackLow))
            return attribute->GetValue();
    }
    return 0;
}

std::vector<EquipAttributeLeaf*> CultivateEquipLeaf::GetEquipAttributes() const {
    // This is a copy, so putting the main attribute in front leaves subAttributeList unchanged.
    std::vector<EquipAttributeLeaf*> attributes = subAttributeList;
    if (mainAttributeLeaf) attributes.insert(attributes.begin(), mainAttributeLeaf);
    return attributes;
}

void CultivateEquipLeaf::SetCultivateDescriptor(CultivateItemDescriptorLeaf* descriptor,
                                                const FCommonItemDescribeDefineBase* description) {
    cultivateDescriptorLeaf = descriptor;
    descriptor->SetChunkLeaf(this);
    descriptor->descriptionDefineData = description;
}

HeroCultivationLeaf* CultivateEquipLeaf::GetHolderCultivation() const {
    // The result is also null for a worn piece if there is no cultivation state.
    const CultivateStateLeaf* state = holderClassChunk ? CultivateStateLeaf::Get() : nullptr;
    return state ? state->GetCultivation(holderClassChunk) : nullptr;
}

DescriptorLeaf* CultivateEquipLeaf::GetDescriptor(FProbe*) { return cultivateDescriptorLeaf; }
CultivateItemChunk* CultivateEquipLeaf::GetCultivateItemChunk() const { return Cast<CultivateItemChunk>(GetOwner()); }

} // namespace Zorvan::Game
