#pragma once

#include "game/stats/AttributeSource.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

class CultivateEquipLeaf;
class EquipAttributeLeaf;
class EquipAttributeSourceBranch;

/// An attribute of a piece of equipment, with its values at the lowest and at the highest rank.
struct FEquipAttributeProperty {
    Ptr<CommonAttributeSourceAsset> _asset;
    float _basic = 0, _top = 0;
    Ptr<EquipAttributeSourceBranch> sourceBranch;

    /// Returns the value for a rank from 0 to 1. Ranks outside of this range are limited to it.
    float GetValueAt(float rank) const;
    static void Describe(RecordBuilder<FEquipAttributeProperty>& record);
};

/// The upper end of an EquipAttributeLeaf whose value is a range, such as the highest attack of a weapon. It is an
/// operand of its own, with its own symbol.
class EquipHighAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(EquipHighAttributeLeaf, AttributeLeaf)
public:
    EquipAttributeLeaf* parentAttributeLeaf = nullptr;

    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override;
};

/// An attribute that a weapon or a piece of armor gives to its hero. It grows with the rank of the piece.
class EquipAttributeLeaf : public RandAttributeLeaf {
    ZORVAN_CLASS(EquipAttributeLeaf, RandAttributeLeaf)
public:
    /// The rank of the weapon or the piece of armor, as a fraction from 0 to 1.
    float rankFraction = 0;

    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override { return GetValueLow(probe); }
    float GetValueLow(FProbe* probe = nullptr) override { return defineData.GetValueAt(rankFraction); }
    float GetValueHigh(FProbe* probe = nullptr) override;
    /// Returns the symbol of the attribute. For the range "attack", returns "attackLow", because the upper end of the
    /// range is a separate operand.
    std::string GetSymbol() const override;

    /// Returns the upper limit if the value is a range, otherwise null.
    EquipHighAttributeLeaf* GetHighAttribute() const { return highAttributeLeaf; }
    void SetEquip(CultivateEquipLeaf* value);
    EquipAttributeSourceBranch* GetSource() const { return defineData.sourceBranch; }
    /// Sets the source and copies its attribute and values.
    void SetSource(EquipAttributeSourceBranch* value);

private:
    EquipHighAttributeLeaf* highAttributeLeaf = nullptr;
    FEquipAttributeProperty defineData;
    Ptr<CultivateEquipLeaf> equipLeaf;
};

/// Describes an attribute that a piece of equipment can have.
class EquipAttributeSourceBranch : public CultivateAttributeSourceBranch {
    ZORVAN_CLASS(EquipAttributeSourceBranch, CultivateAttributeSourceBranch)
public:
    Ptr<CommonAttributeSourceAsset> _asset;
    float _basic = 0, _top = 0;
    /// The weight of the attribute when one is picked at random.
    int _prior = 100;
    FEquipAttributeProperty high;
    /// Content may set these, but nothing uses them.
    float mainRankIncrease = 0, bonusRankIncrease = 0, subRankIncrease = 0, subRankDownScale = 0;

    EquipAttributeLeaf* CreateAttribute(CultivateEquipLeaf* equip, float rank, FProbe* probe = nullptr);
    EquipHighAttributeLeaf* CreateHighAttribute(EquipAttributeLeaf* parent, FProbe* probe = nullptr);

    std::string GetSymbol() const { return _asset ? _asset->_symbol : std::string(); }
};

} // namespace Zorvan::Game
