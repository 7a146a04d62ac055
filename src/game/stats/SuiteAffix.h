#pragma once

#include "game/stats/EquipAffix.h"

namespace Zorvan::Game {

class SuiteAffixLeaf;
class SuiteSourceBranch;
struct FSuiteData;

/// Describes what a hero gets for wearing enough pieces of one suite.
class SuiteAffixSourceBranch : public EquipAffixSourceBranch {
    ZORVAN_CLASS(SuiteAffixSourceBranch, EquipAffixSourceBranch)
public:
    Ptr<SuiteSourceBranch> suiteSourceBranch;
    /// How many pieces the hero must wear.
    int armorMountRequire = 0;

    virtual SuiteAffixLeaf* CreateSuiteAffix(FProbe* probe = nullptr);
    FSuiteData* GetSuite() const;
};

/// What a hero gets for wearing enough pieces of one suite.
class SuiteAffixLeaf : public EquipAffixLeaf {
    ZORVAN_CLASS(SuiteAffixLeaf, EquipAffixLeaf)
public:
    /// Returns a negative number if this comes first in a list. Affixes that need fewer pieces come first, and then
    /// those of the suite that is first in its table.
    int CompareTo(const SuiteAffixLeaf& other) const;
    SuiteAffixSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(SuiteAffixSourceBranch* value);

private:
    Ptr<SuiteAffixSourceBranch> sourceBranch;
};

} // namespace Zorvan::Game
