#pragma once

#include "game/stats/CommonFormula.h"
#include "game/stats/Modifier.h"

namespace Zorvan::Game {

/// Creates the affixes that content sets for one part of an item. Set the route and all fields before Construct is
/// called. Call Mounted each time a role takes the item.
class ItemAffixCollectorLeaf : public Routable<SkillLeaf> {
    ZORVAN_CLASS(ItemAffixCollectorLeaf, Routable<SkillLeaf>)
public:
    /// The port to which Mounted adds the affixes that are not IFormulaCombinable. If null, they are not added.
    IAttachmentPort* attachmentPort = nullptr;
    CommonFormulaLeaf* formulaPtr = nullptr;
    std::vector<FBattleModifierDefine> affixDataList;

    void Construct() override;
    /// Creates the affix that `record` describes. Does nothing if `record` names neither a source nor an attribute.
    void ConstructAffix(const FBattleModifierDefine& record);
    /// Attaches each affix: to the formula if the affix is an IFormulaCombinable, otherwise to the port.
    void Mounted(FProbe* probe);

    const std::vector<Ptr<AffixLeaf>>& GetAffixes() const { return affixList; }

private:
    std::vector<Ptr<AffixLeaf>> affixList;
};

} // namespace Zorvan::Game
