/*
 * Creates the bonuses of a suite from their settings and orders them for lists. The comparison
 * reads the piece count and the suite through the source, so a leaf needs its source before it is
 * compared.
 */
#include "game/stats/SuiteAffix.h"

#include "engine/core/Describe.h"
#include "game/items/equipment/Suite.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(SuiteAffixSourceBranch, armorMountRequire);

SuiteAffixLeaf* SuiteAffixSourceBranch::CreateSuiteAffix(FProbe*) {
    auto* leaf = NewOwned<SuiteAffixLeaf>(this);
    leaf->SetSource(this);
    leaf->Construct();
    return leaf;
}

FSuiteData* SuiteAffixSourceBranch::GetSuite() const {
    return suiteSourceBranch ? suiteSourceBranch->GetSuite() : nullptr;
}

void SuiteAffixLeaf::SetSource(SuiteAffixSourceBranch* value) {
    sourceBranch = value;
    // The base class has its own pointer to the settings, and both must name the same object.
    equipAffixSourceBranch = value;
}

int SuiteAffixLeaf::CompareTo(const SuiteAffixLeaf& other) const {
    // An affix for 2 pieces compared with one for 4 gives -2 and so comes first.
    if (const int pieces = sourceBranch->armorMountRequire - other.sourceBranch->armorMountRequire) return pieces;
    const FSuiteData *mine = sourceBranch->GetSuite(), *theirs = other.sourceBranch->GetSuite();
    return mine && theirs ? mine->tableIndexValue - theirs->tableIndexValue : 0;
}

} // namespace Zorvan::Game
