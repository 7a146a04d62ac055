/*
 * Places an item in the main slot of its group, replacing the slot's previous entry, and attaches
 * it.
 */
#include "earlier/items/ProxyItem.h"

#include "earlier/groups/SkillGroup.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(ProxyItem);

void ProxyItem::Init() {
    Item::Init();
    propertyHandler = nullptr;
}

void ProxyItem::Mount() {
    group = GetOwnerGroup(_groupId);
    if (group) group->skill = this;
    Attach();
}

} // namespace Zorvan::Game::Earlier
