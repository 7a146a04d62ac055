#pragma once

#include "game/stats/EquipAffix.h"

namespace Zorvan::Game {

class SuiteAffixLeaf;
class SuiteSourceBranch;
struct FSuiteData;

/// The settings of a bonus that a hero gets for wearing enough pieces of one suite.
class SuiteAffixSourceBranch : public EquipAffixSourceBranch {
    ZORVAN_CLASS(SuiteAffixSourceBranch, EquipAffixSourceBranch)
public:
    Ptr<SuiteSourceBranch> suiteSourceBranch;
    /// How many pieces of the suite the hero must wear to get the bonus.
    int armorMountRequire = 0;

    virtual SuiteAffixLeaf* CreateSuiteAffix(FProbe* probe = nullptr);
    FSuiteData* GetSuite() const;
};

/// A bonus that a hero gets for wearing enough pieces of one suite.
class SuiteAffixLeaf : public EquipAffixLeaf {
    ZORVAN_CLASS(SuiteAffixLeaf, EquipAffixLeaf)
public:
    /// Returns a negative number if this affix comes before `other` in a list. Affixes that need fewer pieces come
    /// first. If both need the same number of pieces, the order of the suites in their table decides.
    int CompareTo(const SuiteAffixLeaf& other) const;
    SuiteAffixSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(SuiteAffixSourceBranch* value);

private:
    Ptr<SuiteAffixSourceBranch> sourceBranch;
};

} // namespace Zorvan::Game
