#pragma once

#include "game/stats/CommonFormula.h"
#include "game/stats/Modifier.h"

namespace Zorvan::Game {

/// Builds the authored affixes of one part of an item, once, and puts them in their places whenever the item is
/// mounted. Its owner gives it records, route, formula and port before it constructs it.
class ItemAffixCollectorLeaf : public Routable<SkillLeaf> {
    ZORVAN_CLASS(ItemAffixCollectorLeaf, Routable<SkillLeaf>)
public:
    void Construct() override;
    /// A record with neither source nor attribute adds nothing.
    void ConstructAffix(const FBattleModifierDefine& record);
    /// Affixes that know their place in a formula get the formula; all others go to the port, when there is one.
    void Mounted(FProbe* probe);

    const std::vector<Ptr<AffixLeaf>>& GetAffixes() const { return affixList; }
    IAttachmentPort* attachmentPort = nullptr;
    CommonFormulaLeaf* formulaPtr = nullptr;
    std::vector<FBattleModifierDefine> affixDataList;

private:
    std::vector<Ptr<AffixLeaf>> affixList;
};

} // namespace Zorvan::Game
