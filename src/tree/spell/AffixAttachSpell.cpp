/*
 * Attaches an affix after the spell's own play hook has run. A component takes the affix from
 * another component's leaf, while a source asks its affix source for one.
 */
#include "tree/spell/AffixAttachSpell.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AffixAttachSpellBranch, affix);
ZORVAN_FIELDS(AffixAttachSpellSourceBranch, affix);

void AffixAttachSpellLeaf::Play(FProbe* probe) {
    ExecutePlay(probe);
    if (affixPtr) affixPtr->Attach(probe);
}

void AffixAttachSpellBranch::Construct() {
    Concrete::Construct();
    // The pointer is copied here, so a leaf enrolled in `affix` afterwards does not reach this
    // spell.
    leaf->affixPtr = affix ? affix->GetLeaf() : nullptr;
}

SpellLeaf* AffixAttachSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<AffixAttachSpellLeaf>(asking);
    if (affix) leaf->affixPtr = affix->GetAffix(asking, probe);
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
