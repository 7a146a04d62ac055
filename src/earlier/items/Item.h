#pragma once

#include <memory>
#include <string>
#include <vector>

#include "earlier/characters/CharacterSlotType.h"
#include "earlier/items/ItemDescription.h"
#include "earlier/skills/Skill.h"
#include "earlier/skills/SpellParameter.h"
#include "framework/texts/CultureText.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game::Earlier {

class ItemAttachStoneCoster;
class ItemCasterLink;
class Legendry;
class LegendrySource;

/// Anything that a hero gets during a run, such as a spell, a weapon or an amulet. An ItemSource creates it. Mount adds
/// it to one of the hero's skill groups, and Unload removes it.
class Item : public Skill {
    ZORVAN_CLASS(Item, Skill)
public:
    /// The value of currentQuality before Init.
    static constexpr auto NoQuality = static_cast<ItemQuality>(-1);

    ItemQuality baseQuality = ItemQuality::Normal; ///< Named "quality" in content files.
    ItemQuality currentQuality = NoQuality;
    /// The source of the item to which this item is attached. If null, this item is attached to the main skill of its
    /// group.
    Ptr<ItemSource> attach;
    std::vector<SpellParameter> spellParameters;
    CharacterSlotType attachSlot = CharacterSlotType::skillRoot;
    ItemDescription description;
    SkillEvent onAttach; ///< Raised with the skill to which this item was attached.
    VoidEvent onDetach;

    Ptr<SkillGroup> group; ///< The skill group to which the item belongs. Null until the item is attached.
    Ptr<ItemCasterLink> itemCasterLink;
    Ptr<ItemAttachStoneCoster> itemAttachStoneCoster; ///< The item's price in stones. Null if it is free.
    std::vector<Ptr<Legendry>> legendries; ///< Bonuses that the item gets from the promotion rank of its ware.

    Item();
    ~Item() override;

    /// Creates a copy of this template on the given node. Supply::Spawn can return an existing item instead of a new
    /// copy.
    virtual Item* Spawn(Node* parent);
    void Init() override;
    /// Gives the item to its owner: attaches it and adds it to the owner's skill group.
    virtual void Mount();
    /// Detaches the item and removes it from its group. HeroInventory destroys the item later.
    virtual void Unload();
    virtual void Dead();
    void Use() override;

    void Attach() override;
    void AttachTo(Skill* target);
    void Detach() override;
    struct AttachGroup {
        SkillGroup* group = nullptr;
        Skill* target = nullptr;
    };
    /// Returns the skill group to which this item belongs, and the skill to which it is attached. Both may be null.
    AttachGroup GetAttachGroup() const;

    BattleCharacter* GetOwner() const override { return _owner; }
    void SetOwner(BattleCharacter* value) override { _owner = value; }
    int GetId() const override { return static_cast<int>(_groupId) - 1; }
    ItemSource* GetSource() const override { return _source; }
    void SetSource(ItemSource* value) override { _source = value; }
    SkillGroupId GetGroupId() const override { return _groupId; }
    void SetGroupId(SkillGroupId value) override { _groupId = value; }
    Skill* GetPrefab() const override;

    virtual const CultureText& GetTitle() const;
    virtual Sprite* GetIcon() const;
    virtual ItemQuality GetMaxQuality() const;
    /// Returns true if the item can't improve any further, so that chests no longer offer it.
    virtual bool IsGenerateDone() const;
    /// Returns whether the hero has enough stones to pay for the item. Returns true if the item is free.
    bool CanAttach() const;
    int GetStoneCost() const;
    bool IsWeaponAttachItem() const;
    bool IsPromotableItem() const;

    // The ware: a thing that the player owns at home and that this item represents in a run. May be null.

    Ware* GetWare() const { return _ware; }
    void SetWare(Ware* value);
    /// Sets the item's quality to that of its ware.
    virtual void RefreshWare();
    /// Changes the item's main attributes according to the promotion rank of its ware.
    void ApplyPromotion();
    /// Creates the bonuses that the promotion rank of the item's ware has unlocked.
    void AttachLegendries();
    /// Returns the entry of `legendries` that was created from the given source, or null.
    Legendry* FindLegendry(const LegendrySource& kind) const;

    // Descriptions are only written at home and in the dungeon, where the keywords are loaded. Elsewhere they are
    // empty.

    /// Writes the item's description and returns it. The next call overwrites the result.
    virtual DescriptionStream& GetDesciptionStream();
    virtual void FillDescription(DescriptionStream& stream, ItemQuality quality);
    /// Adds a line to the description for each affix that changes this item.
    void FillAffixDescription(DescriptionStream& stream);
    /// Returns the text with its placeholders {0}, {1}, ... replaced by the values of the attributes in `line`.
    std::string Fill(DescriptionStream& stream, DescriptionData& line, const CultureText& text, ItemQuality quality);
    /// Returns the item's most important component, such as its spell, or null if the item has no components. A
    /// description shows a value of this component unless content names another one.
    SkillComponent* GetAttributeComponent() const;
    /// Makes the first line of this item's description show the attributes of another item.
    void ShareDescriptionAttributes(const Item& other) { description.data = other.description.data; }
    std::string GetColorText(const std::string& value) const;
    static std::string ToColorText(const std::string& value, Color color);

protected:
    SkillGroupId _groupId = SkillGroupId::body;

    /// Clears the item's own description stream and returns it.
    DescriptionStream& ResetStream();
    /// Returns the owner's group with this id, or null.
    SkillGroup* GetOwnerGroup(SkillGroupId id) const;
    /// Returns the inventory of the hero who owns the item, or null if the owner isn't a hero.
    HeroInventory* GetHeroInventory() const;
    /// Attaches the item without applying the promotion of its ware.
    void AttachPlainly();

private:
    Ptr<ItemSource> _source;
    Ptr<BattleCharacter> _owner;
    Ptr<Ware> _ware;
    std::unique_ptr<DescriptionStream> _stream;

    /// If this item is a rune that the hero already has, restarts the hero's rune and returns true. Otherwise returns
    /// false.
    bool RenewMountedRune();
    /// Returns whether this item gives the main skill of its group a new caster or new components.
    bool ReplacesMainSkill() const;
    /// Detaches the upgrades of this item's skill group, and returns them. The caller first attaches this item, and
    /// then the upgrades again.
    std::vector<Ptr<Item>> DetachUpgrades() const;
};

} // namespace Zorvan::Game::Earlier
