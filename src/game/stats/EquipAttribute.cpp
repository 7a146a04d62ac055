/*
 * Computes the values of equipment attributes from the rank of the piece. A source branch creates
 * an attribute leaf, which interpolates between the lowest and the highest value. If the source
 * also names a `high` attribute, a second leaf supplies the upper end by asking the first one.
 */
#include "game/stats/EquipAttribute.h"

#include "engine/core/Describe.h"
#include "game/items/equipment/CultivateEquip.h"
#include "game/stats/BattleAttributeSymbol.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FEquipAttributeProperty, _asset, _basic, _top);
ZORVAN_DESCRIBE(EquipAttributeSourceBranch) {
    ZORVAN_REQUIRED(_asset);
    ZORVAN_OPTIONAL(_basic, _top, _prior, high, mainRankIncrease, bonusRankIncrease, subRankIncrease, subRankDownScale);
}

// With _basic 10 and _top 30, rank 0.25 gives 10 + 20 * 0.25 = 15, and rank 1.5 is cut to 1 and
// gives 30.
float FEquipAttributeProperty::GetValueAt(float rank) const { return _basic + (_top - _basic) * Clamp01(rank); }

float EquipHighAttributeLeaf::GetValue(FProbe* probe) { return parentAttributeLeaf->GetValueHigh(probe); }

// Relies on Construct creating this leaf only for a source whose high._asset is set.
std::string EquipHighAttributeLeaf::GetSymbol() const { return parentAttributeLeaf->GetSource()->high._asset->_symbol; }

void EquipAttributeLeaf::Construct() {
    RandAttributeLeaf::Construct();
    EquipAttributeSourceBranch* source = GetSource();
    if (source && source->high._asset) highAttributeLeaf = source->CreateHighAttribute(this);
}

float EquipAttributeLeaf::GetValueHigh(FProbe*) { return GetSource() ? GetSource()->high.GetValueAt(rankFraction) : 0; }

std::string EquipAttributeLeaf::GetSymbol() const {
    if (!defineData._asset) return {};
    const std::string& symbol = defineData._asset->_symbol;
    return symbol == FBattleAttributeSymbol::attack ? FBattleAttributeSymbol::attackLow : symbol;
}

void EquipAttributeLeaf::SetEquip(CultivateEquipLeaf* value) {
    equipLeaf = value;
    HandTo(value, this);
}

void EquipAttributeLeaf::SetSource(EquipAttributeSourceBranch* value) {
    // _basic and _top are copied here, while GetValueHigh reads `high` from the source on each
    // call.
    defineData =
        value ? FEquipAttributeProperty{value->_asset, value->_basic, value->_top, value} : FEquipAttributeProperty();
}

EquipAttributeLeaf* EquipAttributeSourceBranch::CreateAttribute(CultivateEquipLeaf* equip, float rank, FProbe*) {
    auto* leaf = NewFor<EquipAttributeLeaf>(equip);
    leaf->SetEquip(equip);
    // The source has to be set before Construct, or no leaf for the upper end would be created.
    leaf->SetSource(this);
    leaf->rankFraction = rank;
    leaf->Construct();
    return leaf;
}

EquipHighAttributeLeaf* EquipAttributeSourceBranch::CreateHighAttribute(EquipAttributeLeaf* parent, FProbe*) {
    auto* leaf = NewFor<EquipHighAttributeLeaf>(parent);
    leaf->parentAttributeLeaf = parent;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
