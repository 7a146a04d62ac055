/*
 * Gives equipment its attributes and its rune board. Attributes are not saved: both Generate and
 * Deserialize end in CreateAttribute, which derives them from the shared definition and the
 * current levels.
 */
#include "game/items/equipment/StableEquip.h"

#include "engine/core/Describe.h"
#include "game/items/equipment/ItemArchive.h"
#include "game/saves/CultivateItemArchiveSerializer.h"
#include "game/stats/EquipAttribute.h"
#include "game/stats/ModifierBoard.h"
#include "game/stats/VesselBattle.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FStableAttributeDefine, _mainAttribute, _subAttributes);

StableEquipLeaf::StableEquipLeaf() : modifierBoardLeaf(New<ModifierBoardLeaf>()) { SetRoute(New<ItemRouteLeaf>()); }

void StableEquipLeaf::Construct() {
    Routable::Construct();
    GetRoute()->SetSkill(this);
    GetRoute()->Construct();
    ConstructLeaf(modifierBoardLeaf);
}

// Removes the affixes left on the board, so an initialized item starts without them.
void StableEquipLeaf::Init(FProbe* probe) {
    Routable::Init(probe);
    modifierBoardLeaf->GetAffixes().clear();
}

void StableEquipLeaf::Generate(FProbe* probe) {
    Routable::Generate(probe);
    CreateAttribute(probe);
}

// Can run again for the same item, because it replaces the main attribute and clears the list of
// sub-attributes before it fills it. At main level 5 and sub-level 2, the ranks are 5.0 and 2.0.
// Without a definition, nothing changes.
void StableEquipLeaf::CreateAttribute(FProbe* probe) {
    if (!attributeDefineData) return;
    if (EquipAttributeSourceBranch* main = attributeDefineData->_mainAttribute)
        mainAttributeLeaf = main->CreateAttribute(this, GetMainRank(), probe);
    subAttributeList.clear();
    for (const Ptr<EquipAttributeSourceBranch>& sub : attributeDefineData->_subAttributes)
        if (sub) subAttributeList.push_back(sub->CreateAttribute(this, GetSubRank(), probe));
}

void StableEquipLeaf::Serialize(CultivateItemArchiveSerializer* serializer, FProbe*) {
    WriteIdentity(*serializer->equipArchiveData);
}

void StableEquipLeaf::Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe) {
    // The saved levels must be restored first, because CreateAttribute computes the ranks from
    // them.
    ReadIdentity(*serializer->equipArchiveData);
    CreateAttribute(probe);
}

// Passes on attributes only. Other elements are ignored, and so are attributes while there is no
// battle vessel.
void StableEquipLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    auto* attribute = Cast<AttributeLeaf>(element);
    if (VesselBattleLeaf* battle = attribute ? VesselBattleLeaf::Get() : nullptr)
        battle->AddAttribute(attribute, probe);
}

std::string StableEquipLeaf::DescribeProperty(const std::string&, const std::string&, FProbe*) {
    return std::string(NoProperty);
}

} // namespace Zorvan::Game
