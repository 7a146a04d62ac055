/*
 * Makes a condition that runs its hook only while its attributes sum to more than 0.01. The source
 * branch turns its affixes into attributes and adds them through AddPortElement, the same way in
 * that a card uses later. Play asks CanUse each time, so an added attribute counts from the next
 * play.
 */
#include "game/spells/AttributeSluice.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FAttributeSluiceData, affixes);
ZORVAN_FIELDS(AttributeSluiceSourceBranch, sluiceData);

void AttributeSluiceLeaf::Play(FProbe* probe) {
    if (CanUse(probe)) ExecutePlay(probe);
}

void AttributeSluiceLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    // Elements of other types are ignored.
    if (auto* attribute = Cast<AttributeLeaf>(element)) sluiceAttributeLeaf->AddAttribute(attribute, probe);
}

void AttributeSluiceSourceBranch::DataLoaded() {
    CaseSpellConditionSourceBranch::DataLoaded();
    for (AffixSourceBranch* source : sluiceData.affixes)
        if (source) source->LoadData();
}

SpellLeaf* AttributeSluiceSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<AttributeSluiceLeaf>(asking);
    for (AffixSourceBranch* source : sluiceData.affixes)
        if (source) leaf->AddPortElement(source->GetAffix(asking, probe), probe);
    leaf->Construct();
    GetSpellCase()->onPlay->CreateAction(leaf->onPlay, asking, probe);
    return leaf;
}

} // namespace Zorvan::Game
