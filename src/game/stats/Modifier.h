#pragma once

#include "game/items/SkillAddress.h"
#include "game/stats/AttackAttribute.h"
#include "game/stats/AttributeSource.h"

namespace Zorvan::Game {

class AdvanceModifierLeaf;
class CommonRuneSourceBranch;
class FAdvanceModifierDefine;
class HeroBranch;
class RuneLeaf;

/// One authored change: a value for a battle attribute, or else whatever an affix source makes.
struct FBattleModifierDefine {
    Ptr<AffixSourceBranch> _source;
    Ptr<BattleAttributeSourceAsset> _asset;
    float value = 0, valueHigh = 0;

    AffixSourceBranch* GetSource() const { return _source; }
    bool HasOverride() const { return value > 0.01f || valueHigh > 0.01f; }
    /// Loads its source and its attribute.
    void LoadData() const;
    /// What its source says; else its value, when the property is its attribute's symbol.
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    static void Describe(RecordBuilder<FBattleModifierDefine>& record);
};

/// Where a rune's modifier goes.
class FModifierDefine : public PlainObject {
    ZORVAN_CLASS(FModifierDefine, PlainObject)
public:
    FSkillAddressDefine _attachment;

    Ptr<CommonRuneSourceBranch> runeSourceBranch;
};

/// A modifier with a fixed value.
class FAttributeModifierDefine : public FModifierDefine {
    ZORVAN_CLASS(FAttributeModifierDefine, FModifierDefine)
public:
    FBattleModifierDefine _attribute;

    const FBattleModifierDefine& GetAttribute() const { return _attribute; }
};

/// An operand that carries the symbol of a battle attribute, by which a formula or a port finds its place.
class ModifierLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ModifierLeaf, AttributeLeaf)
public:
    /// How a description asks for a value: with up to one decimal, with two, in hundredths.
    static constexpr const char *valueFormat = "value", *valueFormat2 = "value2", *percentFormat = "percent";

    std::string GetSymbol() const override { return sourceAsset ? sourceAsset->_symbol : std::string(); }
    Ptr<BattleAttributeSourceAsset> sourceAsset;
    CommonRuneSourceBranch* GetRuneSource() const {
        return modifierDefineData ? modifierDefineData->runeSourceBranch.Get() : nullptr;
    }

    static Color GetValueColor();
    /// The coloured text, or NoProperty for an unknown format. A higher second value makes it a range, but 0 never
    /// does, not even beside a negative value.
    static std::string GetValueString(float value, const std::string& format);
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

/// The upper values of a modifier that grows.
class AdvanceModifierHighLeaf : public AttributeLeaf {
    ZORVAN_CLASS(AdvanceModifierHighLeaf, AttributeLeaf)
public:
    float GetValueHigh(FProbe* probe = nullptr) const;
    float GetNextValueHigh(FProbe* probe = nullptr) const;
    AdvanceModifierLeaf* basicAttributeLeaf = nullptr;
};

/// A modifier that goes up one rank each time its card is picked again. Ranks count from 0; those without a value are
/// passed over.
class AdvanceModifierLeaf : public ModifierLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(AdvanceModifierLeaf, ModifierLeaf)
public:
    void Construct() override;
    float GetValue(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// That of the rank above; 0 when there is none.
    float GetNextValue(FProbe* probe = nullptr) const;

    /// How many ranks the next upgrade goes up; 0 at the last.
    int GetRankAddition() const;
    bool HasNextRank() const { return CheckHasNextRank(rankIndex); }
    bool CheckHasNextRank(int rank) const;
    void Upgrade(FProbe* probe = nullptr);
    void Attached(IAttachmentPort* port, FProbe* probe = nullptr);
    /// Tells the hero's battle attributes by how much the value has risen.
    void Notify(FProbe* probe = nullptr);

    int rankIndex = 0;
    IAttachmentPort* GetAttachPort() const { return Cast<IAttachmentPort>(attachPort); }
    Ptr<RuneLeaf> pieceRuneLeaf;
    FAdvanceModifierDefine* GetDefine() const { return defineData; }
    void SetDefine(FAdvanceModifierDefine* value);
    /// None unless the define has upper values.
    HeroBranch* GetHeroBranch() const;

private:
    /// What the battle attributes were last told that it is worth.
    float notifiedValue = 0;
    EmbedAttribueLeaf* riseLeaf = New<EmbedAttribueLeaf>();
    Ptr<Object> attachPort;
    FAdvanceModifierDefine* defineData = nullptr;
    AdvanceModifierHighLeaf* highAttributeLeaf = nullptr;
};

/// Fills the description of a modifier for the length of one call: with a fixed text, else with its value, else with
/// what its piece says, else with what the item says that it sits on.
class ModifierPropertyDescriptor : public IPropertyDescribable {
public:
    ModifierPropertyDescriptor() = default;
    explicit ModifierPropertyDescriptor(float value, float valueHigh = 0)
        : valueData(value), valueHighData(valueHigh) {}
    explicit ModifierPropertyDescriptor(std::string text) : textString(std::move(text)) {}

    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    std::string GetRankString(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    std::string GetPieceString(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    std::string GetParentString(const std::string& propertyName, const std::string& className, FProbe* probe) const;

    IPropertyDescribable* parentDescribePointer = nullptr;
    IPropertyDescribable* pieceDescribePointer = nullptr;
    float valueData = 0;
    float valueHighData = 0;
    const std::string& GetText() const { return textString; }
    void SetText(const std::string& value) { textString = value; }

private:
    std::string textString;
};

} // namespace Zorvan::Game
