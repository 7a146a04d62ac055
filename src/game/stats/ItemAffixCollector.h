#pragma once

#include "game/stats/CommonFormula.h"
#include "game/stats/Modifier.h"

namespace Zorvan::Game {

/// Creates the affixes that content gives to one part of an item, and puts each where it belongs whenever a role takes
/// the item. The part must set data, route, formula and port before it constructs the collector.
class ItemAffixCollectorLeaf : public Routable<SkillLeaf> {
    ZORVAN_CLASS(ItemAffixCollectorLeaf, Routable<SkillLeaf>)
public:
    /// Gets the affixes that don't know their place in a formula. May be null.
    IAttachmentPort* attachmentPort = nullptr;
    CommonFormulaLeaf* formulaPtr = nullptr;
    std::vector<FBattleModifierDefine> affixDataList;

    void Construct() override;
    /// Creates one affix. Does nothing if the data names neither a source nor an attribute.
    void ConstructAffix(const FBattleModifierDefine& record);
    /// Puts the affixes where they belong: those that know their place in a formula into the formula, all others into
    /// the port.
    void Mounted(FProbe* probe);

    const std::vector<Ptr<AffixLeaf>>& GetAffixes() const { return affixList; }

private:
    std::vector<Ptr<AffixLeaf>> affixList;
};

} // namespace Zorvan::Game
