#pragma once

#include "framework/texts/CultureText.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "tree/base/Describable.h"
#include "tree/stat/AffixBuilder.h"

namespace Zorvan::Game {

class BattleAttributeSourceAsset;

/// One attribute of the game: its symbol, its usual value and the words for it.
class CommonAttributeSourceAsset : public FloatAttributeSourceAsset {
    ZORVAN_CLASS(CommonAttributeSourceAsset, FloatAttributeSourceAsset)
public:
    std::string _symbol;
    /// The value is a fraction and is shown in hundredths.
    bool _isPercent = false;
    FHeroItemDescribeDefine _description;

    /// An asset without a symbol takes it from its name: "Attribute_DirectRate" and "directRate" give the same.
    void OnLoaded() override;
    FHeroItemDescribeDefine* GetDescription() { return &_description; }
};

/// What a battle attribute is based on, for its description.
struct FBattleAttributeDefine {
    Ptr<BattleAttributeSourceAsset> _basic;
    CultureText _basicArticle;

    static void Describe(RecordBuilder<FBattleAttributeDefine>& record);
};

/// An attribute that fights read.
class BattleAttributeSourceAsset : public CommonAttributeSourceAsset {
    ZORVAN_CLASS(BattleAttributeSourceAsset, CommonAttributeSourceAsset)
public:
    FBattleAttributeDefine _battle;
};

/// An attribute that a hero has between runs.
class CultivateAttributeSourceAsset : public CommonAttributeSourceAsset {
    ZORVAN_CLASS(CultivateAttributeSourceAsset, CommonAttributeSourceAsset)
};

/// An attribute with a value that may stand in for its usual one.
struct FCommonAttributeDefine {
    Ptr<CommonAttributeSourceAsset> _asset;
    float value = 0, valueHigh = 0;

    bool HasOverride() const { return value > 0.01f || valueHigh > 0.01f; }
    static void Describe(RecordBuilder<FCommonAttributeDefine>& record);
};

/// The base of the branches that make attributes.
class CommonAttributeSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(CommonAttributeSourceBranch, AffixSourceBranch)
};

/// Makes attributes for a fight; it describes nothing by itself.
class BattleAttributeSourceBranch : public CommonAttributeSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(BattleAttributeSourceBranch, CommonAttributeSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Makes attributes of what a hero owns between runs.
class CultivateAttributeSourceBranch : public CommonAttributeSourceBranch {
    ZORVAN_CLASS(CultivateAttributeSourceBranch, CommonAttributeSourceBranch)
};

} // namespace Zorvan::Game
