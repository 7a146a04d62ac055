#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

/// An item such as a weapon or a spell. It replaces the main skill of its skill group, and its affixes change all
/// skills of the group. A treasure takes the first empty treasure slot.
class Equip : public Item {
    ZORVAN_CLASS(Equip, Item)
public:
    /// If set, this item uses the caster and the magic of casterLink->linkItem instead of its own.
    Ptr<ItemCasterLink> casterLink;

    void Init() override;
    void Mount() override;
    void Unload() override;
    Caster* GetCaster() const override;
    Magic* GetMagic() const override;
    AffixHandler* GetAffixHandler() const override;
    /// Always returns null. Nothing calls it.
    ItemSource* GetLinkSource(const SkillGroup* ofGroup) const { return nullptr; }

private:
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;

    /// Removes the main item that this item replaces. If the group has an upgrade whose ItemSource has a
    /// magicSourceMap, also removes this upgrade and returns its ItemSource. Otherwise returns null.
    ItemSource* UnloadPredecessor();
    /// Adds an upgrade again that UnloadPredecessor has removed. `upgrade` is the ItemSource that UnloadPredecessor
    /// returned. Its magicSourceMap selects the version of the upgrade for this item.
    void RemountUpgrade(ItemSource& upgrade);
};

/// Lets the main item of a skill group use the caster and the magic of linkItem, which is another item in the group.
class ItemCasterLink : public SkillComponent {
    ZORVAN_CLASS(ItemCasterLink, SkillComponent)
public:
    Ptr<Item> linkItem;
    Ptr<Equip> linkTargetEquip; ///< Written, but never read.

    void Link();
};

} // namespace Zorvan::Game::Earlier
