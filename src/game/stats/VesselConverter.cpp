/*
 * Links a hero's primary attributes to the battle attributes they raise. ConstructAttributes walks
 * a fixed symbol list, and CreateAttribute looks up the asset of each symbol and has it create a
 * leaf. The asset's NewConvertAttribute decides the formula: a plain multiplication, or the
 * diminishing one for defence. The leaves store no result; GetValue reads the primary attribute
 * again on every call.
 */
#include "game/stats/VesselConverter.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/stats/AttributeTable.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/Vessel.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCultivateConvertDefine, _battle, _convertScale, _convertArticle);
ZORVAN_RECORD(FElementalRootConvertDefine, _convertScale, _convertArticle);
ZORVAN_FIELDS(VesselAttributeSourceAsset, _convert);
ZORVAN_REGISTER(DefenceAttributeSourceAsset);
ZORVAN_FIELDS(ElementalPowerAttributeSourceAsset, _elementalRoot);

CultivateConvertAttributeLeaf* VesselAttributeSourceAsset::NewConvertAttribute() {
    return New<CultivateConvertAttributeLeaf>();
}

// The returned leaf is only half wired. Its cultivateAttributeLeaf and creatorLeaf are still null,
// so the caller must set both before it calls GetValue, as CreateAttribute does.
CultivateConvertAttributeLeaf* VesselAttributeSourceAsset::CreateConvertAffix(ObjectBase* owner, FProbe*) {
    CultivateConvertAttributeLeaf* leaf = NewConvertAttribute();
    leaf->SetObject(owner);
    leaf->sourceAsset = this;
    leaf->Construct();
    return leaf;
}

std::string VesselAttributeSourceAsset::GetConvertArticle(const Color& color) {
    if (!_convert._battle) return {};
    const std::string rate =
        DescriptorLeaf::ToColorText(NumberExtention::ToPercentString(_convert._convertScale), color);
    return _convert._convertArticle.Fill(_description._title.GetText(), _convert._battle->_description._title.GetText(),
                                         rate);
}

CultivateConvertAttributeLeaf* DefenceAttributeSourceAsset::NewConvertAttribute() {
    return New<DefenceConvertAttributeLeaf>();
}

std::string DefenceAttributeSourceAsset::GetConvertArticle(const Color&) {
    if (!_convert._battle) return {};
    return _convert._convertArticle.Fill(_description._title.GetText(),
                                         _convert._battle->_description._title.GetText());
}

std::string ElementalPowerAttributeSourceAsset::GetElementalRootConvertArticle(const Color& color) {
    const std::string rate = NumberExtention::ToPercentString(_elementalRoot._convertScale);
    return _elementalRoot._convertArticle.Fill(DescriptorLeaf::ToColorText(rate, color));
}

float CultivateConvertAttributeLeaf::GetValue(FProbe* probe) {
    // With a primary value of 20 and a _convertScale of 1.5, the battle attribute gains 30.
    return cultivateAttributeLeaf->GetValue(probe) * sourceAsset->_convert._convertScale;
}

// Reads _battle without a check. CreateAttribute upholds this by creating leaves only for assets
// that name a battle attribute.
std::string CultivateConvertAttributeLeaf::GetSymbol() const { return sourceAsset->_convert._battle->_symbol; }

AttributeLeaf* CultivateConvertAttributeLeaf::GetBattleAttribute() const {
    return creatorLeaf->thisVesselLeaf->GetAttribute(GetSymbol());
}

float DefenceConvertAttributeLeaf::GetValue(FProbe* probe) {
    // The vessel must have a healthMax attribute, because the result of the lookup is used without
    // a check.
    const float health = creatorLeaf->thisVesselLeaf->GetAttribute(FBattleAttributeSymbol::healthMax)->GetInitial();
    const float bare = health + sourceAsset->_convert._convertScale;
    const float defended = bare + cultivateAttributeLeaf->GetValue(probe);
    // With a health of 900, a scale of 100 and a defence of 1000, this is 1 - 1000 / 2000 = 0.5; a
    // defence of 2000 gives only about 0.67. A negative defence gives a negative fraction: -200
    // yields 1 - 1000 / 800 = -0.25. The condition keeps the divisor above zero.
    return defended > 0 ? 1 - bare / defended : 0;
}

const std::vector<std::string>& VesselBattleConverterLeaf::GetConvertableVesselSymbols() {
    static const std::vector<std::string> symbols = {"strength",      "elementalPower", "stamina", "defence",
                                                     "spirit",        "intellect",      "mental",  "criticalRate",
                                                     "criticalPower", "healing",        "agility"};
    return symbols;
}

void VesselBattleConverterLeaf::ConstructAttributes() {
    CommonFormulaLeaf::Construct();
    for (const std::string& symbol : GetConvertableVesselSymbols()) CreateAttribute(symbol);
}

void VesselBattleConverterLeaf::CreateAttribute(const std::string& vesselSymbol) {
    const CommonAttributeTableAsset* table = CommonAttributeTableAsset::Get();
    auto* source = table ? table->GetSource<VesselAttributeSourceAsset>(vesselSymbol) : nullptr;
    if (!source || !source->_convert._battle) return;
    auto* convert = GetAttribute<CultivateConvertAttributeLeaf>(vesselSymbol);
    // A leaf from an earlier call is reused while the table still returns the same asset. A
    // different asset needs a new leaf, since the asset determines the type of leaf and its scale.
    if (!convert || convert->sourceAsset != source) {
        const OwnerScope scope(this, OwnerScope::Gives);
        convert = source->CreateConvertAffix(GetObject());
    }
    // Set for reused leaves too, so that they read the attribute that the vessel holds now.
    convert->cultivateAttributeLeaf = thisVesselLeaf->GetAttribute(vesselSymbol);
    convert->creatorLeaf = this;
    // The lookup above finds the leaf under this symbol on the next call, so without this binding
    // no leaf would be reused.
    BindAttribute(vesselSymbol, convert);
    BindAttribute(convert->GetSymbol(), convert);
}

} // namespace Zorvan::Game
