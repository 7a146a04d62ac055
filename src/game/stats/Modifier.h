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

/// One change that content makes to an item or a role: a value for a battle attribute or, if a source is named, what
/// that source creates.
struct FBattleModifierDefine {
    Ptr<AffixSourceBranch> _source;
    Ptr<BattleAttributeSourceAsset> _asset;
    float value = 0, valueHigh = 0;

    bool HasOverride() const { return value > 0.01f || valueHigh > 0.01f; }
    /// Loads the source and the attribute.
    void LoadData() const;
    /// Asks the source. Without one, the symbol of the attribute stands for the value.
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    static void Describe(RecordBuilder<FBattleModifierDefine>& record);
};

/// The base of the modifiers of runes. It says to which port the modifier goes.
class FModifierDefine : public PlainObject {
    ZORVAN_CLASS(FModifierDefine, PlainObject)
public:
    FSkillAddressDefine _attachment;

    Ptr<CommonRuneSourceBranch> runeSourceBranch;
};

/// A rune's modifier with a fixed value.
class FAttributeModifierDefine : public FModifierDefine {
    ZORVAN_CLASS(FAttributeModifierDefine, FModifierDefine)
public:
    FBattleModifierDefine _attribute;
};

/// An operand that carries the symbol of a battle attribute. By this symbol it finds its place in a formula or a port.
class ModifierLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ModifierLeaf, AttributeLeaf)
public:
    /// The names by which descriptions ask for a value: with up to one decimal, with two, and as a percentage.
    static constexpr const char *valueFormat = "value", *valueFormat2 = "value2", *percentFormat = "percent";

    Ptr<BattleAttributeSourceAsset> sourceAsset;

    std::string GetSymbol() const override { return sourceAsset ? sourceAsset->_symbol : std::string(); }
    CommonRuneSourceBranch* GetRuneSource() const {
        return modifierDefineData ? modifierDefineData->runeSourceBranch.Get() : nullptr;
    }

    static Color GetValueColor();
    /// Returns the value as colored text, or NoProperty if the format is unknown.
    static std::string GetValueString(float value, const std::string& format);
    /// Returns the value as colored text, or a range if the second value is higher than the first. A second value of 0
    /// makes no range, even if the first is negative.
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

/// The upper ends of the values of a modifier that grows.
class AdvanceModifierHighLeaf : public AttributeLeaf {
    ZORVAN_CLASS(AdvanceModifierHighLeaf, AttributeLeaf)
public:
    AdvanceModifierLeaf* basicAttributeLeaf = nullptr;

    float GetValueHigh(FProbe* probe = nullptr) const;
    float GetNextValueHigh(FProbe* probe = nullptr) const;
};

/// A modifier that grows: it rises by one rank each time that its card is picked again. Ranks count from 0, and those
/// without a value are skipped.
class AdvanceModifierLeaf : public ModifierLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(AdvanceModifierLeaf, ModifierLeaf)
public:
    /// The current rank, counted from 0.
    int rankIndex = 0;
    Ptr<RuneLeaf> pieceRuneLeaf;
    /// Null if the define has no upper ends.
    AdvanceModifierHighLeaf* highAttributeLeaf = nullptr;

    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the value of the next rank, or 0 at the last one.
    float GetNextValue(FProbe* probe = nullptr) const;

    /// Returns by how many ranks the next upgrade rises; 0 at the last rank.
    int GetRankAddition() const;
    bool HasNextRank() const { return CheckHasNextRank(rankIndex); }
    bool CheckHasNextRank(int rank) const;
    void Upgrade(FProbe* probe = nullptr);
    void Attached(IAttachmentPort* port, FProbe* probe = nullptr);
    /// Tells the hero's battle attributes by how much the value has risen.
    void Notify(FProbe* probe = nullptr);

    IAttachmentPort* GetAttachPort() const { return Cast<IAttachmentPort>(attachPort); }
    FAdvanceModifierDefine* GetDefine() const { return defineData; }
    void SetDefine(FAdvanceModifierDefine* value);
    /// Returns the hero who owns the modifier, or null.
    HeroBranch* GetHeroBranch() const;

private:
    /// The value of which the battle attributes were told last.
    float notifiedValue = 0;
    EmbedAttribueLeaf* riseLeaf = New<EmbedAttribueLeaf>();
    Ptr<Object> attachPort;
    FAdvanceModifierDefine* defineData = nullptr;
};

/// Fills in the description of a modifier while it is written. It answers with a fixed text or, without one, with the
/// value, with what the modifier's piece says, or with what the item says that has the modifier.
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
