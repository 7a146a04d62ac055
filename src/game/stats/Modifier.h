#pragma once

#include "game/items/SkillAddress.h"
#include "game/stats/AttributeSource.h"
#include "game/stats/EmbedAttribute.h"

namespace Zorvan::Game {

class AdvanceModifierLeaf;
class CommonRuneSourceBranch;
class FAdvanceModifierDefine;
class HeroBranch;
class RuneLeaf;

/// A change that content makes to an item or a role. If _source is set, it creates the change. Otherwise `value` is
/// added to the battle attribute in _asset.
struct FBattleModifierDefine {
    Ptr<AffixSourceBranch> _source;
    Ptr<BattleAttributeSourceAsset> _asset;
    float value = 0, valueHigh = 0;

    bool HasOverride() const { return value > 0.01f || valueHigh > 0.01f; }
    /// Loads the data of _source and _asset.
    void LoadData() const;
    /// If _source can describe the property, returns its text. Otherwise, if `propertyName` is the symbol of _asset,
    /// returns `value` as text.
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    static void Describe(RecordBuilder<FBattleModifierDefine>& record);
};

/// Base class for the settings of a rune's modifier. _attachment names the port to which the modifier is added.
class FModifierDefine : public PlainObject {
    ZORVAN_CLASS(FModifierDefine, PlainObject)
public:
    FSkillAddressDefine _attachment;

    Ptr<CommonRuneSourceBranch> runeSourceBranch;
};

/// The settings of a rune's modifier with a fixed value.
class FAttributeModifierDefine : public FModifierDefine {
    ZORVAN_CLASS(FAttributeModifierDefine, FModifierDefine)
public:
    FBattleModifierDefine _attribute;
};

/// An operand with the symbol of a battle attribute. A formula or a port adds it to the attribute with the same symbol.
class ModifierLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ModifierLeaf, AttributeLeaf)
public:
    /// Description texts refer to a value by these properties. "value" has up to one decimal, "value2" has one or two
    /// decimals, and "percent" is a percentage.
    static constexpr const char *valueFormat = "value", *valueFormat2 = "value2", *percentFormat = "percent";

    Ptr<BattleAttributeSourceAsset> sourceAsset;

    std::string GetSymbol() const override { return sourceAsset ? sourceAsset->_symbol : std::string(); }
    CommonRuneSourceBranch* GetRuneSource() const {
        return modifierDefineData ? modifierDefineData->runeSourceBranch.Get() : nullptr;
    }

    static Color GetValueColor();
    /// Returns the value as colored text, or NoProperty if the format is unknown.
    static std::string GetValueString(float value, const std::string& format);
    /// Returns the value as colored text. If valueHigh is above `value` and is not 0, returns a range, such as "3-5".
    static std::string GetValueString(float value, float valueHigh, const std::string& format);
    static std::string GetValueString(const CommonAttributeSourceAsset* asset, float value, float valueHigh);

protected:
    FModifierDefine* modifierDefineData = nullptr;
};

/// A modifier whose value never changes.
class AttributeModifierLeaf : public ModifierLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(AttributeModifierLeaf, ModifierLeaf)
public:
    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override { return defineData ? defineData->_attribute.value : 0; }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    FAttributeModifierDefine* GetDefine() const { return defineData; }
    void SetDefine(FAttributeModifierDefine* value) { modifierDefineData = defineData = value; }

private:
    FAttributeModifierDefine* defineData = nullptr;
};

/// For a growing modifier whose values are ranges, such as 3-5: provides the upper limits of these ranges.
class AdvanceModifierHighLeaf : public AttributeLeaf {
    ZORVAN_CLASS(AdvanceModifierHighLeaf, AttributeLeaf)
public:
    AdvanceModifierLeaf* basicAttributeLeaf = nullptr;

    float GetValueHigh(FProbe* probe = nullptr) const;
    float GetNextValueHigh(FProbe* probe = nullptr) const;
};

/// A modifier that rises to the next rank each time its card is picked again. Ranks with the value 0 are skipped,
/// except the last rank. Ranks count from 0.
class AdvanceModifierLeaf : public ModifierLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(AdvanceModifierLeaf, ModifierLeaf)
public:
    /// The current rank, counted from 0.
    int rankIndex = 0;
    Ptr<RuneLeaf> pieceRuneLeaf;
    /// The upper limits, if the values are ranges such as 3-5. Otherwise null.
    AdvanceModifierHighLeaf* highAttributeLeaf = nullptr;

    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the value of rank `rankIndex + 1`, or 0 if there is no such rank.
    float GetNextValue(FProbe* probe = nullptr) const;

    /// Returns by how many ranks the next Upgrade raises the modifier. Returns 0 at the last rank.
    int GetRankAddition() const;
    bool HasNextRank() const { return CheckHasNextRank(rankIndex); }
    bool CheckHasNextRank(int rank) const;
    void Upgrade(FProbe* probe = nullptr);
    void Attached(IAttachmentPort* port, FProbe* probe = nullptr);
    /// Tells the hero's battle attributes by how much the value has changed since the last call.
    void Notify(FProbe* probe = nullptr);

    IAttachmentPort* GetAttachPort() const { return Cast<IAttachmentPort>(attachPort); }
    FAdvanceModifierDefine* GetDefine() const { return defineData; }
    void SetDefine(FAdvanceModifierDefine* value);
    /// Returns the hero who owns the modifier, or null.
    HeroBranch* GetHeroBranch() const;

private:
    /// The value at the last call of Notify.
    float notifiedValue = 0;
    EmbedAttribueLeaf* riseLeaf = New<EmbedAttribueLeaf>();
    Ptr<Object> attachPort;
    FAdvanceModifierDefine* defineData = nullptr;
};

/// Fills the placeholders in the description of a modifier. If textString is not empty, it replaces every placeholder.
/// Otherwise the value of a placeholder comes from the modifier itself, from its piece (see PieceChunk) or from the
/// item that has the modifier. The first of them that knows the placeholder is used.
class ModifierPropertyDescriptor : public IPropertyDescribable {
public:
    IPropertyDescribable* parentDescribePointer = nullptr;
    IPropertyDescribable* pieceDescribePointer = nullptr;
    float valueData = 0;
    float valueHighData = 0;
    std::string textString;

    ModifierPropertyDescriptor() = default;
    explicit ModifierPropertyDescriptor(float value, float valueHigh = 0)
        : valueData(value), valueHighData(valueHigh) {}
    explicit ModifierPropertyDescriptor(std::string text) : textString(std::move(text)) {}

    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    std::string GetRankString(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    std::string GetPieceString(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    std::string GetParentString(const std::string& propertyName, const std::string& className, FProbe* probe) const;
};

} // namespace Zorvan::Game
