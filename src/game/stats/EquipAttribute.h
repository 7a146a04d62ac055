#pragma once

#include "game/stats/AttributeSource.h"

namespace Zorvan::Game {

class CultivateEquipLeaf;
class EquipAttributeLeaf;
class EquipAttributeSourceBranch;

/// An attribute of equipment with its values at the lowest and at the highest rank.
struct FEquipAttributeProperty {
    Ptr<CommonAttributeSourceAsset> _asset;
    float _basic = 0, _top = 0;
    Ptr<EquipAttributeSourceBranch> sourceBranch;

    EquipAttributeSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(EquipAttributeSourceBranch* value) { sourceBranch = value; }
    /// A rank counts from 0 to 1; what lies beyond counts as that end.
    float GetValueAt(float rank) const;
    static void Describe(RecordBuilder<FEquipAttributeProperty>& record);
};

/// The upper end of an equipment's range, as an operand with a symbol of its own.
class EquipHighAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(EquipHighAttributeLeaf, AttributeLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override;
    EquipAttributeLeaf* GetParent() const { return parentAttributeLeaf; }
    void SetParent(EquipAttributeLeaf* value) { parentAttributeLeaf = value; }

private:
    EquipAttributeLeaf* parentAttributeLeaf = nullptr;
};

/// What a weapon or a piece of armor adds to the hero, by its rank.
class EquipAttributeLeaf : public RandAttributeLeaf {
    ZORVAN_CLASS(EquipAttributeLeaf, RandAttributeLeaf)
public:
    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override { return GetValueLow(probe); }
    float GetValueLow(FProbe* probe = nullptr) override { return defineData.GetValueAt(rankFraction); }
    float GetValueHigh(FProbe* probe = nullptr) override;
    /// "attack" is told as "attackLow", since the upper end is an operand by itself.
    std::string GetSymbol() const override;

    float rankFraction = 0;
    /// None unless the source names an upper end.
    EquipHighAttributeLeaf* GetHighAttribute() const { return highAttributeLeaf; }
    void SetEquip(CultivateEquipLeaf* value);
    EquipAttributeSourceBranch* GetSource() const { return defineData.sourceBranch; }
    /// Also takes over its attribute and its values.
    void SetSource(EquipAttributeSourceBranch* value);

private:
    EquipHighAttributeLeaf* highAttributeLeaf = nullptr;
    FEquipAttributeProperty defineData;
    Ptr<CultivateEquipLeaf> equipLeaf;
};

/// An attribute that equipment may have.
class EquipAttributeSourceBranch : public CultivateAttributeSourceBranch {
    ZORVAN_CLASS(EquipAttributeSourceBranch, CultivateAttributeSourceBranch)
public:
    Ptr<CommonAttributeSourceAsset> _asset;
    float _basic = 0, _top = 0;
    /// Its weight when attributes are drawn.
    int _prior = 100;
    FEquipAttributeProperty high;
    /// Carried with the data; nothing reads them.
    float mainRankIncrease = 0, bonusRankIncrease = 0, subRankIncrease = 0, subRankDownScale = 0;

    EquipAttributeLeaf* CreateAttribute(CultivateEquipLeaf* equip, float rank, FProbe* probe = nullptr);
    EquipHighAttributeLeaf* CreateHighAttribute(EquipAttributeLeaf* parent, FProbe* probe = nullptr);

    std::string GetSymbol() const { return _asset ? _asset->_symbol : std::string(); }
};

} // namespace Zorvan::Game
