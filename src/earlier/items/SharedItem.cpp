/*
 * Lends the function affix of an item that the hero already has to one more skill. Init finds that
 * item, Attach passes the new target to its affix, and Detach undoes this. Init must therefore run
 * before the item is attached or described.
 */
#include "earlier/items/SharedItem.h"

#include "earlier/groups/SkillGroup.h"
#include "earlier/items/DescriptionStream.h"
#include "earlier/items/ItemSource.h"
#include "earlier/skills/ItemAttachStoneCoster.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SharedItem, sharedSources);

void SharedItem::Init() {
    Item::Init();
    for (const ItemSource* source : sharedSources) {
        // The search covers the owner's group that the listed item belongs to, which can differ
        // from this item's own group.
        const SkillGroup* holder = source && source->item ? GetOwnerGroup(source->item->GetGroupId()) : nullptr;
        sharedItem = holder ? Cast<Item>(holder->Find(source)) : nullptr;
        if (sharedItem) return;
    }
}

FunctionAffix* SharedItem::GetSharedAffix() const { return sharedItem ? sharedItem->functionAffix.Get() : nullptr; }

void SharedItem::Attach() {
    const AttachGroup found = GetAttachGroup();
    // Detach also reads this member to tell whether the item was ever attached.
    group = found.group;
    if (itemAttachStoneCoster) itemAttachStoneCoster->Attach(found.target);
    if (FunctionAffix* shared = GetSharedAffix())
        shared->SharedAttach(found.target);
    else
        Log::Warning(GetTitle().GetText(), " has no item to share");
}

void SharedItem::Detach() {
    // An item that was only offered has no group. It must not detach the affix, since it has not attached it.
    if (FunctionAffix* shared = group ? GetSharedAffix() : nullptr) shared->DetachAll();
}

// The item's own icon has priority, and the shared item's icon is the fallback.
Sprite* SharedItem::GetIcon() const { return Item::GetIcon() || !sharedItem ? Item::GetIcon() : sharedItem->GetIcon(); }

DescriptionStream& SharedItem::GetDesciptionStream() {
    DescriptionStream& stream = ResetStream();
    // The shared item's title is filled into the description, or an empty text if none was found.
    if (const ItemInfo* info = GetSource() ? GetSource()->GetInfo() : nullptr)
        stream.Add(info->description.Fill(sharedItem ? sharedItem->GetTitle().GetText() : ""), currentQuality);
    return stream;
}

} // namespace Zorvan::Game::Earlier
