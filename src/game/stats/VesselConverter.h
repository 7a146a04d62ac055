#pragma once

#include "game/stats/AttributeSource.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

class CultivateConvertAttributeLeaf;
class VesselBattleConverterLeaf;
class VesselLeaf;

/// Which battle attribute a primary one turns into, and at which rate.
struct FCultivateConvertDefine {
    Ptr<BattleAttributeSourceAsset> _battle;
    float _convertScale = 1;
    CultureText _convertArticle;

    static void Describe(RecordBuilder<FCultivateConvertDefine>& record);
};

/// What one point of an elemental root makes of that element's power.
struct FElementalRootConvertDefine {
    float _convertScale = 1;
    CultureText _convertArticle;

    static void Describe(RecordBuilder<FElementalRootConvertDefine>& record);
};

/// A primary attribute of heroes, with the rule by which it counts in a fight.
class VesselAttributeSourceAsset : public CultivateAttributeSourceAsset {
    ZORVAN_CLASS(VesselAttributeSourceAsset, CultivateAttributeSourceAsset)
public:
    FCultivateConvertDefine _convert;

    virtual CultivateConvertAttributeLeaf* NewConvertAttribute();
    CultivateConvertAttributeLeaf* CreateConvertAffix(ObjectBase* owner, FProbe* probe = nullptr);
    /// The sentence for the rule: {0} is this attribute, {1} the battle attribute, {2} the rate in that colour.
    virtual std::string GetConvertArticle(const Color& color);
};

/// Defence, of which each further point is worth less than the one before.
class DefenceAttributeSourceAsset : public VesselAttributeSourceAsset {
    ZORVAN_CLASS(DefenceAttributeSourceAsset, VesselAttributeSourceAsset)
public:
    CultivateConvertAttributeLeaf* NewConvertAttribute() override;
    /// Without a rate.
    std::string GetConvertArticle(const Color& color) override;
};

/// Elemental power, which is made of the five elements' powers.
class ElementalPowerAttributeSourceAsset : public VesselAttributeSourceAsset {
    ZORVAN_CLASS(ElementalPowerAttributeSourceAsset, VesselAttributeSourceAsset)
public:
    FElementalRootConvertDefine _elementalRoot;

    /// {0} is the rate in that colour.
    std::string GetElementalRootConvertArticle(const Color& color);
};

/// A primary attribute as an operand of a battle attribute: its value times the asset's rate.
class CultivateConvertAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(CultivateConvertAttributeLeaf, AttributeLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    /// That of the battle attribute.
    std::string GetSymbol() const override;
    AttributeLeaf* GetBattleAttribute() const;

    Ptr<VesselAttributeSourceAsset> sourceAsset;
    AttributeLeaf* cultivateAttributeLeaf = nullptr;
    VesselBattleConverterLeaf* creatorLeaf = nullptr;
};

/// The share of a hurt that defence D takes away: 1 - (H + k) / (H + k + D), with the hero's basic health H and the
/// asset's rate k.
class DefenceConvertAttributeLeaf : public CultivateConvertAttributeLeaf {
    ZORVAN_CLASS(DefenceConvertAttributeLeaf, CultivateConvertAttributeLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
};

/// Stands between a hero's primary and battle attributes. Each conversion is bound twice: under the symbol that it
/// reads and under the one that it produces.
class VesselBattleConverterLeaf : public CommonFormulaLeaf {
    ZORVAN_CLASS(VesselBattleConverterLeaf, CommonFormulaLeaf)
public:
    /// May run again: a conversion that is there already stays the same operand, so nothing counts twice.
    void ConstructAttributes();
    /// Does nothing for a symbol to which the attribute table gives no battle attribute.
    void CreateAttribute(const std::string& vesselSymbol);
    static const std::vector<std::string>& GetConvertableVesselSymbols();

    VesselLeaf* thisVesselLeaf = nullptr;
};

} // namespace Zorvan::Game
