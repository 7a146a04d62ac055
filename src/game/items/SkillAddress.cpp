/*
 * Resolves an address in steps: from the inventory to a skill, from there to its route, and then
 * to the port that the parameter names. GetItem goes on from the port to the item that owns it.
 */
#include "game/items/SkillAddress.h"

#include "engine/core/Describe.h"
#include "game/items/ItemChunk.h"
#include "game/player/HeroInventory.h"
#include "tree/base/SkillLeaf.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FSkillAddressDefine, itemClass, _group, _parameter);

std::string FSkillAddressDefine::GetParameterName() const {
    return _parameter ? _parameter->GetSymbol() : std::string();
}

IAttachmentPort* SkillAddressLibrary::GetPort(const FSkillAddressDefine& address, EHeroItemGroupType ownerGroup) {
    HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    if (!inventory) return nullptr;
    SkillLeaf* skill = nullptr;
    // A given item class takes precedence, and the group is then ignored.
    if (address.itemClass) {
        skill = inventory->FindSkill(address.itemClass);
    } else {
        // The owner's group stands in for a missing one. If both are None, there is no main item
        // and the skill stays null.
        const EHeroItemGroupType group =
            address.GetGroup() == EHeroItemGroupType::None ? ownerGroup : address.GetGroup();
        CommonItemChunk* master = group == EHeroItemGroupType::None ? nullptr : inventory->GetMainItem(group);
        if (IsLive(master)) skill = master->GetSkill();
    }
    // The skill can still be null here, so GetRoute has to accept null.
    ItemRouteLeaf* route = IItemRoutable::GetRoute(skill);
    return route ? route->GetPort(address.GetParameterName()) : nullptr;
}

CommonItemChunk* SkillAddressLibrary::GetItem(const FSkillAddressDefine& address, EHeroItemGroupType ownerGroup) {
    // A port need not be a skill. The cast gives null for other ports and for a null port, and the
    // result is then null.
    const auto* leaf = dynamic_cast<SkillLeaf*>(GetPort(address, ownerGroup));
    return leaf ? Cast<CommonItemChunk>(leaf->GetOwner()) : nullptr;
}

} // namespace Zorvan::Game
