/*
 * Handles items that can be taken repeatedly and grow in quality instead of piling up. The first
 * Spawn creates the supply itself. Later ones create a preview one level higher, which
 * GetDesciptionStream shows beside the current values. Mount then takes over the preview's
 * quality, destroys the preview and connects the affixes.
 */
#include "earlier/items/Supply.h"

#include <algorithm>

#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/attacks/ChargeSpell.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/items/DescriptionStream.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Supply, _infinity);

Item* Supply::Spawn(Node* parent) {
    Supply& copy = Instantiate(*this, parent);
    // The first copy is returned without Init or LevelUp, which run here for previews alone.
    if (!mountedSupply) {
        mountedSupply = &copy;
        return &copy;
    }
    // The quality is copied before LevelUp, so that the preview lies one step above the mounted
    // supply.
    copy.currentQuality = mountedSupply->currentQuality;
    copy.SetSource(mountedSupply->GetSource());
    copy.SetOwner(mountedSupply->GetOwner());
    copy.Init();
    copy.LevelUp(1);
    if (copy.propertyAffix) copy.propertyAffix->parent = mountedSupply;
    // A preview that was not taken is destroyed here, so a supply has at most one.
    if (Supply* outdated = std::exchange(mountedSupply->nextLevelDisplaySupply, &copy)) outdated->GetNode().Destroy();
    return mountedSupply;
}

void Supply::Mount() {
    if (const Supply* preview = std::exchange(nextLevelDisplaySupply, nullptr)) {
        currentQuality = preview->currentQuality;
        preview->GetNode().Destroy();
    }
    Attach();
    // A composite affix handles its own parts. Otherwise functionAffix goes before propertyAffix,
    // and one without a parent is not added to a handler.
    if (compositeAffix) {
        compositeAffix->HandleAffixes();
    } else if (Affix* own = functionAffix ? static_cast<Affix*>(functionAffix) : propertyAffix.Get();
               own && own->parent) {
        if (AffixHandler* handler = own->parent->GetAffixHandler()) handler->Add(*own);
    }
    if (propertyAffix) propertyAffix->Refresh();
    // Mount can run again for the same supply, so it must not be listed twice.
    if (group) CollectionExtention::AddUnique(group->supplies, Ptr<Supply>(this));
    if (auto* charge = Cast<ChargeSpell>(spell)) charge->StartCharge();
}

void Supply::LevelUp(int value) {
    if (spell) return spell->Reset();
    if (compositeAffix || functionAffix || !propertyAffix) return;
    // The quality stops at the maximum: with a maximum of 4, raising 4 by 1 leaves 4. A negative
    // value can lower it to one step below baseQuality.
    const int raised = std::min(static_cast<int>(currentQuality) + value, static_cast<int>(GetMaxQuality()));
    currentQuality = static_cast<ItemQuality>(std::max(raised, static_cast<int>(baseQuality) - 1));
    propertyAffix->Refresh();
}

const Item* Supply::GetTargetItem() const { return Cast<Item>(GetAttachGroup().target); }

const CultureText& Supply::GetTitle() const {
    const Item* target = Item::GetTitle().GetText().empty() ? GetTargetItem() : nullptr;
    return target ? target->GetTitle() : Item::GetTitle();
}

Sprite* Supply::GetIcon() const {
    const Item* target = Item::GetIcon() ? nullptr : GetTargetItem();
    return target ? target->GetIcon() : Item::GetIcon();
}

DescriptionStream& Supply::GetDesciptionStream() {
    DescriptionStream& stream = ResetStream();
    FillDescription(stream, currentQuality);
    if (nextLevelDisplaySupply) {
        stream.Add(PropertyText::levelUpMark);
        nextLevelDisplaySupply->FillDescription(stream, nextLevelDisplaySupply->currentQuality);
    }
    return stream;
}

} // namespace Zorvan::Game::Earlier
