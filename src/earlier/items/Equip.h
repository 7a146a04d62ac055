#pragma once

#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

/// An item that takes the main slot of its group, in place of the one that is there, and shares its affixes with the
/// whole group. A treasure takes the first empty treasure slot.
class Equip : public Item {
    ZORVAN_CLASS(Equip, Item)
public:
    Ptr<ItemCasterLink> casterLink; ///< While it is set, the equip casts with the caster and the magic of that item.

    void Init() override;
    void Mount() override;
    void Unload() override;
    Caster* GetCaster() const override;
    Magic* GetMagic() const override;
    AffixHandler* GetAffixHandler() const override;
    /// No other item lends an equip its description, so this returns null.
    ItemSource* GetLinkSource(const SkillGroup* ofGroup) const { return nullptr; }

private:
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;

    /// Unloads the group's equip, and the upgrade that depends on it. Returns the source of that upgrade, or null.
    ItemSource* UnloadPredecessor();
    /// Mounts the form that such an upgrade has with this equip.
    void RemountUpgrade(ItemSource& upgrade);
};

/// Makes its item cast in the stead of the equip of its group.
class ItemCasterLink : public SkillComponent {
    ZORVAN_CLASS(ItemCasterLink, SkillComponent)
public:
    Ptr<Item> linkItem;
    Ptr<Equip> linkTargetEquip;

    void Link();
};

} // namespace Zorvan::Game::Earlier
