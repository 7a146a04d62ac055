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

    /// Removes the main item that this item replaces. Also removes an upgrade whose ItemSource has a magicSourceMap,
    /// and returns the ItemSource of this upgrade. Returns null if no upgrade was removed.
    ItemSource* UnloadPredecessor();
    /// Adds a new version of the upgrade that UnloadPredecessor has removed. `upgrade` is the source of the removed
    /// upgrade. Its magicSourceMap selects the version that fits this item.
    void RemountUpgrade(ItemSource& upgrade);
};

/// Lets the main item of a skill group use the caster and the magic of another item in the group. This other item is
/// linkItem.
class ItemCasterLink : public SkillComponent {
    ZORVAN_CLASS(ItemCasterLink, SkillComponent)
public:
    Ptr<Item> linkItem;
    Ptr<Equip> linkTargetEquip; ///< Written, but never read.

    void Link();
};

} // namespace Zorvan::Game::Earlier
