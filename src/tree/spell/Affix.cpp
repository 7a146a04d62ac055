/*
 * Passes attach and detach calls on to the leaf that a component holds, if there is one. Both
 * kinds of source hand their own CreateAffix to ItemRouteLeaf::GetOrCreateFor, which calls it when
 * a new affix is needed.
 */
#include "tree/spell/Affix.h"

#include "engine/core/Describe.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AffixBranch, AffixSourceAsset, AffixSourceBranch, EngineAffixSourceBranch);

void AffixBranch::Attach(FProbe* probe) {
    if (affixPtr) affixPtr->Attach(probe);
}

void AffixBranch::Detach(FProbe* probe) {
    if (affixPtr) affixPtr->Detach(probe);
}

AffixLeaf* AffixSourceAsset::GetAffix(SkillLeaf* leaf, FProbe* probe) {
    return ItemRouteLeaf::GetOrCreateFor<AffixLeaf>(*this, leaf, probe, &AffixSourceAsset::CreateAffix);
}

AffixLeaf* AffixSourceBranch::GetAffix(SkillLeaf* leaf, FProbe* probe) {
    return ItemRouteLeaf::GetOrCreateFor<AffixLeaf>(*this, leaf, probe, &AffixSourceBranch::CreateAffix);
}

} // namespace Zorvan::Game
