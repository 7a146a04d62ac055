#pragma once

#include "framework/texts/CultureText.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "tree/base/Describable.h"
#include "tree/stat/FloatAttributeSource.h"

namespace Zorvan::Game {

class BattleAttributeSourceAsset;

/// Describes one attribute of the game, such as the chance of a critical hit: its symbol, its usual value and the words
/// for it.
class CommonAttributeSourceAsset : public FloatAttributeSourceAsset {
    ZORVAN_CLASS(CommonAttributeSourceAsset, FloatAttributeSourceAsset)
public:
    std::string _symbol;
    /// Whether the value is a fraction that the player sees as a percentage.
    bool _isPercent = false;
    FHeroItemDescribeDefine _description;

    /// Takes the symbol from the asset's name if content gives none: "Attribute_DirectRate" becomes "directRate".
    void OnLoaded() override;
};

/// The primary attribute on which a battle attribute is based, for the description.
struct FBattleAttributeDefine {
    Ptr<BattleAttributeSourceAsset> _basic;
    CultureText _basicArticle;

    static void Describe(RecordBuilder<FBattleAttributeDefine>& record);
};

/// Describes an attribute that counts in a fight.
class BattleAttributeSourceAsset : public CommonAttributeSourceAsset {
    ZORVAN_CLASS(BattleAttributeSourceAsset, CommonAttributeSourceAsset)
public:
    FBattleAttributeDefine _battle;
};

/// Describes a primary attribute, which a hero also has between runs.
class CultivateAttributeSourceAsset : public CommonAttributeSourceAsset {
    ZORVAN_CLASS(CultivateAttributeSourceAsset, CommonAttributeSourceAsset)
};

/// An attribute with a value that can replace its usual one.
struct FCommonAttributeDefine {
    Ptr<CommonAttributeSourceAsset> _asset;
    float value = 0, valueHigh = 0;

    /// Tells whether the value replaces the usual one.
    bool HasOverride() const { return value > 0.01f || valueHigh > 0.01f; }
    static void Describe(RecordBuilder<FCommonAttributeDefine>& record);
};

/// The base of the branches that create attributes.
class CommonAttributeSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(CommonAttributeSourceBranch, AffixSourceBranch)
};

/// The base of the branches that create attributes for a fight. It describes no property itself.
class BattleAttributeSourceBranch : public CommonAttributeSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(BattleAttributeSourceBranch, CommonAttributeSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// The base of the branches that create attributes of what a hero owns between runs.
class CultivateAttributeSourceBranch : public CommonAttributeSourceBranch {
    ZORVAN_CLASS(CultivateAttributeSourceBranch, CommonAttributeSourceBranch)
};

} // namespace Zorvan::Game
