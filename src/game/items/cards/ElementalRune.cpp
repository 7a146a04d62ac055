/*
 * Writes the rune's element into the behavior of an item group, then mounts the optional rune of
 * another card with that behavior as its port. At loading, the tags go to the card and the other
 * card's data is loaded.
 */
#include "game/items/cards/ElementalRune.h"

#include "engine/core/Describe.h"
#include "game/items/cards/Card.h"
#include "game/player/HeroItemGroup.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FElementalRuneDefine, _elemental, _group, _tags);
ZORVAN_DESCRIBE(ElementalRuneSourceBranch) {
    ZORVAN_OPTIONAL(_rune, _item);
    type.Main("_rune");
}

void ElementalRuneSourceBranch::DataLoaded() {
    CommonRuneSourceBranch::DataLoaded();
    GiveTagsToCard(_rune._tags);
    if (_item) _item->LoadData();
}

void ElementalRuneSourceBranch::Mount(SkillBranch* parent, FProbe*) {
    ItemGroupElementalBehaviorLeaf* behavior = HeroItemGroupLibrary::GetGroupElementalBehavior(parent);
    // Without a behavior, the other card's rune isn't mounted either.
    if (!behavior) return;
    behavior->cardBranch = Cast<CardBranch>(parent);
    behavior->elementalType = _rune._elemental;
    // The port must be set before the inner Mount, which gets this context instead of the caller's
    // probe.
    attachmentProbeContext->port = behavior;
    if (CommonRuneSourceBranch* rune = GetRuneOf(_item)) rune->Mount(parent, attachmentProbeContext);
    // This source exists longer than the run, so it must not keep a pointer to the port.
    attachmentProbeContext->port = nullptr;
}

} // namespace Zorvan::Game
