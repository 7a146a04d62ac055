/*
 * Turns the records in affixDataList into affixes and hands them on when the item is mounted. A
 * record with a source gets its affix from that source; otherwise its attribute becomes a fixed
 * modifier.
 */
#include "game/stats/ItemAffixCollector.h"

namespace Zorvan::Game {

void ItemAffixCollectorLeaf::Construct() {
    SkillLeaf::Construct();
    for (const FBattleModifierDefine& record : affixDataList) ConstructAffix(record);
}

void ItemAffixCollectorLeaf::ConstructAffix(const FBattleModifierDefine& record) {
    if (record._source) {
        if (AffixLeaf* affix = record._source->GetAffix(this, nullptr)) affixList.push_back(affix);
    } else if (record._asset) {
        auto* modifier = NewOwned<AttributeModifierLeaf>(this);
        // The define must be filled before ConstructLeaf, because AttributeModifierLeaf::Construct
        // takes the asset, and with it the symbol, from there.
        modifier->SetDefine(NewOwned<FAttributeModifierDefine>(modifier));
        modifier->GetDefine()->_attribute = record;
        ConstructLeaf(modifier);
        affixList.push_back(modifier);
    }
}

void ItemAffixCollectorLeaf::Mounted(FProbe* probe) {
    for (AffixLeaf* affix : affixList) {
        if (auto* combinable = Cast<IFormulaCombinable>(affix))
            combinable->AttachFormula(formulaPtr, probe);
        else if (affix && attachmentPort)
            attachmentPort->AddPortElement(affix, probe);
    }
}

} // namespace Zorvan::Game
