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

    /// Removes the group's previous main item. If the group has an upgrade whose ItemSource has a magicSourceMap, also
    /// removes this upgrade and returns its ItemSource. Otherwise returns null.
    ItemSource* UnloadPredecessor();
    /// Replaces the upgrade that UnloadPredecessor has removed. The magicSourceMap of `upgrade` selects the version
    /// that fits the group's new main item.
    void RemountUpgrade(ItemSource& upgrade);
};

/// Makes the main item of linkItem's skill group use the caster and the magic of linkItem instead of its own.
class ItemCasterLink : public SkillComponent {
    ZORVAN_CLASS(ItemCasterLink, SkillComponent)
public:
    Ptr<Item> linkItem;
    Ptr<Equip> linkTargetEquip; ///< Written, but never read.

    void Link();
};

} // namespace Zorvan::Game::Earlier
