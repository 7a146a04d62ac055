/*
 * Declares which attribute fields content can fill in, and derives a symbol for attribute assets
 * that were loaded without one.
 */
#include "game/stats/AttributeSource.h"

#include "engine/core/Describe.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(CommonAttributeSourceAsset) {
    ZORVAN_OPTIONAL(_symbol, _isPercent, _description);
    type.Main("_description");
}
ZORVAN_RECORD(FBattleAttributeDefine, _basic, _basicArticle);
ZORVAN_FIELDS(BattleAttributeSourceAsset, _battle);
ZORVAN_RECORD(FCommonAttributeDefine, _asset, value, valueHigh);
ZORVAN_REGISTER(CultivateAttributeSourceAsset, CommonAttributeSourceBranch, BattleAttributeSourceBranch,
                CultivateAttributeSourceBranch);

void CommonAttributeSourceAsset::OnLoaded() {
    FloatAttributeSourceAsset::OnLoaded();
    // A symbol from content wins over the asset's name. Renaming an asset without its own symbol
    // therefore changes the symbol under which it is looked up.
    if (_symbol.empty()) _symbol = PropertyAsset::CalculateSymbol("_" + GetName());
}

std::string BattleAttributeSourceBranch::DescribeProperty(const std::string&, const std::string&, FProbe*) {
    return std::string(NoProperty);
}

} // namespace Zorvan::Game
