#pragma once

#include "framework/texts/CultureText.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "tree/base/Describable.h"
#include "tree/stat/FloatAttributeSource.h"

namespace Zorvan::Game {

class BattleAttributeSourceAsset;

/// Describes one attribute of the game, such as the chance of a critical hit: its symbol, its default value and its
/// texts.
class CommonAttributeSourceAsset : public FloatAttributeSourceAsset {
    ZORVAN_CLASS(CommonAttributeSourceAsset, FloatAttributeSourceAsset)
public:
    std::string _symbol;
    /// If true, the value is a fraction that is shown as a percentage.
    bool _isPercent = false;
    FHeroItemDescribeDefine _description;

    /// Takes the symbol from the asset's name if content gives none: "Attribute_DirectRate" becomes "directRate".
    void OnLoaded() override;
};

/// The primary attribute from which a battle attribute is calculated. Used in descriptions.
struct FBattleAttributeDefine {
    Ptr<BattleAttributeSourceAsset> _basic;
    CultureText _basicArticle;

    static void Describe(RecordBuilder<FBattleAttributeDefine>& record);
};

/// Describes a battle attribute, which has an effect in fights.
class BattleAttributeSourceAsset : public CommonAttributeSourceAsset {
    ZORVAN_CLASS(BattleAttributeSourceAsset, CommonAttributeSourceAsset)
public:
    FBattleAttributeDefine _battle;
};

/// Describes a primary attribute, which a hero also has between runs.
class CultivateAttributeSourceAsset : public CommonAttributeSourceAsset {
    ZORVAN_CLASS(CultivateAttributeSourceAsset, CommonAttributeSourceAsset)
};

/// An attribute, and a value that can replace the default value in its asset.
struct FCommonAttributeDefine {
    Ptr<CommonAttributeSourceAsset> _asset;
    float value = 0, valueHigh = 0;

    /// Returns true if a value is set here. This value then replaces the default value of the asset.
    bool HasOverride() const { return value > 0.01f || valueHigh > 0.01f; }
    static void Describe(RecordBuilder<FCommonAttributeDefine>& record);
};

/// Base class for branches that create attributes.
class CommonAttributeSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(CommonAttributeSourceBranch, AffixSourceBranch)
};

/// Base class for branches that create battle attributes. Its DescribeProperty always returns NoProperty.
class BattleAttributeSourceBranch : public CommonAttributeSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(BattleAttributeSourceBranch, CommonAttributeSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Base class for branches that create attributes of equipment, which a hero keeps between runs.
class CultivateAttributeSourceBranch : public CommonAttributeSourceBranch {
    ZORVAN_CLASS(CultivateAttributeSourceBranch, CommonAttributeSourceBranch)
};

} // namespace Zorvan::Game
