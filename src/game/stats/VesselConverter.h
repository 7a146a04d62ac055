#pragma once

#include "game/stats/AttributeSource.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

class CultivateConvertAttributeLeaf;
class VesselBattleConverterLeaf;
class VesselLeaf;

/// Says which battle attribute a primary attribute raises, and by how much for each point.
struct FCultivateConvertDefine {
    Ptr<BattleAttributeSourceAsset> _battle;
    float _convertScale = 1;
    CultureText _convertArticle;

    static void Describe(RecordBuilder<FCultivateConvertDefine>& record);
};

/// Says how much the power of an element rises with each point of a hero's affinity for this element (his elemental
/// root).
struct FElementalRootConvertDefine {
    float _convertScale = 1;
    CultureText _convertArticle;

    static void Describe(RecordBuilder<FElementalRootConvertDefine>& record);
};

/// Describes a primary attribute of heroes, and how it is converted to a battle attribute.
class VesselAttributeSourceAsset : public CultivateAttributeSourceAsset {
    ZORVAN_CLASS(VesselAttributeSourceAsset, CultivateAttributeSourceAsset)
public:
    FCultivateConvertDefine _convert;

    virtual CultivateConvertAttributeLeaf* NewConvertAttribute();
    CultivateConvertAttributeLeaf* CreateConvertAffix(ObjectBase* owner, FProbe* probe = nullptr);
    /// Returns the sentence that explains how this attribute is converted to a battle attribute. In the authored text,
    /// {0} stands for this attribute, {1} for the battle attribute and {2} for the rate, which gets the given color.
    virtual std::string GetConvertArticle(const Color& color);
};

/// Describes the defence. Each further point of defence has less effect than the point before.
class DefenceAttributeSourceAsset : public VesselAttributeSourceAsset {
    ZORVAN_CLASS(DefenceAttributeSourceAsset, VesselAttributeSourceAsset)
public:
    CultivateConvertAttributeLeaf* NewConvertAttribute() override;
    /// Returns the sentence that explains the conversion to a battle attribute. The sentence contains no rate, because
    /// the rate changes with the defence.
    std::string GetConvertArticle(const Color& color) override;
};

/// Describes the elemental power, which is made up of the powers of the five elements.
class ElementalPowerAttributeSourceAsset : public VesselAttributeSourceAsset {
    ZORVAN_CLASS(ElementalPowerAttributeSourceAsset, VesselAttributeSourceAsset)
public:
    FElementalRootConvertDefine _elementalRoot;

    /// Returns the sentence that explains how much an elemental root raises the power of its element. In the authored
    /// text, {0} stands for this rate, which gets the given color.
    std::string GetElementalRootConvertArticle(const Color& color);
};

/// Converts a primary attribute to a battle attribute: multiplies its value by the rate in the asset.
class CultivateConvertAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(CultivateConvertAttributeLeaf, AttributeLeaf)
public:
    Ptr<VesselAttributeSourceAsset> sourceAsset;
    AttributeLeaf* cultivateAttributeLeaf = nullptr;
    VesselBattleConverterLeaf* creatorLeaf = nullptr;

    float GetValue(FProbe* probe = nullptr) override;
    /// Returns the symbol of the battle attribute that results from the conversion.
    std::string GetSymbol() const override;
    AttributeLeaf* GetBattleAttribute() const;
};

/// Calculates which fraction of the damage the defence removes:
///
///     1 - (H + k) / (H + k + D)
///
/// D is the defence, H the hero's basic health, and k the rate in the asset.
class DefenceConvertAttributeLeaf : public CultivateConvertAttributeLeaf {
    ZORVAN_CLASS(DefenceConvertAttributeLeaf, CultivateConvertAttributeLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
};

/// Connects a hero's primary attributes with the battle attributes that they raise. Each connection is bound under two
/// symbols: the symbol of the primary attribute and the symbol of the battle attribute.
class VesselBattleConverterLeaf : public CommonFormulaLeaf {
    ZORVAN_CLASS(VesselBattleConverterLeaf, CommonFormulaLeaf)
public:
    VesselLeaf* thisVesselLeaf = nullptr;

    /// Connects all primary attributes with their battle attributes. Connections that already exist are kept.
    void ConstructAttributes();
    /// Connects the primary attribute `vesselSymbol` with the battle attribute that it raises. Does nothing if the
    /// attribute table names no such battle attribute.
    void CreateAttribute(const std::string& vesselSymbol);
    static const std::vector<std::string>& GetConvertableVesselSymbols();
};

} // namespace Zorvan::Game
