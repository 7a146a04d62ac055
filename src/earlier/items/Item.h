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

/// Whatever a hero picks up or is given in a run: a spell, a weapon, an amulet. Its ItemSource spawns it; Mount puts it
/// into one of its owner's groups of skills, and Unload takes it out again.
class Item : public Skill {
    ZORVAN_CLASS(Item, Skill)
public:
    /// The quality of an item that has not been initialised.
    static constexpr auto NoQuality = static_cast<ItemQuality>(-1);

    ItemQuality baseQuality = ItemQuality::Normal; ///< Content calls it "quality".
    ItemQuality currentQuality = NoQuality;
    Ptr<ItemSource> attach; ///< The kind of item that it attaches to. Null stands for its group's main skill.
    std::vector<SpellParameter> spellParameters;
    CharacterSlotType attachSlot = CharacterSlotType::skillRoot;
    ItemDescription description;
    SkillEvent onAttach; ///< Tells the skill that it has attached to.
    VoidEvent onDetach;

    Ptr<SkillGroup> group; ///< Null until it is attached.
    Ptr<ItemCasterLink> itemCasterLink;
    Ptr<ItemAttachStoneCoster> itemAttachStoneCoster; ///< Null when it costs nothing.
    std::vector<Ptr<Legendry>> legendries;            ///< The bonuses that its ware's promotion has brought.

    Item();
    ~Item() override;

    /// Makes a copy of this template.
    virtual Item* Spawn(Node* parent);
    void Init() override;
    /// Attaches it, and gives it its place in its group.
    virtual void Mount();
    /// Detaches it and takes it out of its group. The hero's inventory destroys it after the fight.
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
    /// Returns the skill that it attaches to and the group that it joins. Both may be null.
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
    /// Returns whether it can grow no further, so that chests stop offering it.
    virtual bool IsGenerateDone() const;
    /// Returns whether the hero can pay for it.
    bool CanAttach() const;
    int GetStoneCost() const;
    bool IsWeaponAttachItem() const;
    bool IsPromotableItem() const;

    // The possession at home that stands behind it, if there is one.

    Ware* GetWare() const { return _ware; }
    void SetWare(Ware* value);
    /// Takes on the quality of its ware.
    virtual void RefreshWare();
    /// Scales its main attributes by its ware's promotion.
    void ApplyPromotion();
    void AttachLegendries();
    /// Returns its bonus of that kind, or null.
    Legendry* FindLegendry(const LegendrySource& kind) const;

    // Descriptions. They are empty outside home and dungeon, where no keywords are known.

    /// Describes it anew, in a stream that it keeps.
    virtual DescriptionStream& GetDesciptionStream();
    virtual void FillDescription(DescriptionStream& stream, ItemQuality quality);
    /// Adds a line for each affix that sits on it.
    void FillAffixDescription(DescriptionStream& stream);
    /// Returns the text with the line's attributes in its placeholders.
    std::string Fill(DescriptionStream& stream, DescriptionData& line, const CultureText& text, ItemQuality quality);
    /// Returns the component that carries its main attribute, or null.
    SkillComponent* GetAttributeComponent() const;
    /// Makes its first line show the attributes of another item.
    void ShareDescriptionAttributes(const Item& other) { description.data = other.description.data; }
    std::string GetColorText(const std::string& value) const;
    static std::string ToColorText(const std::string& value, Color color);

protected:
    SkillGroupId _groupId = SkillGroupId::body;

    /// Returns its own stream, emptied.
    DescriptionStream& ResetStream();
    /// Returns its owner's group of that id, or null.
    SkillGroup* GetOwnerGroup(SkillGroupId id) const;
    /// Returns null unless a hero owns it.
    HeroInventory* GetHeroInventory() const;
    /// Attaches it without regard to a ware.
    void AttachPlainly();

private:
    Ptr<ItemSource> _source;
    Ptr<BattleCharacter> _owner;
    Ptr<Ware> _ware;
    std::unique_ptr<DescriptionStream> _stream;

    /// Returns false unless its rune is mounted already, in which case that one begins anew.
    bool RenewMountedRune();
    /// Returns whether it gives the main skill of its group another caster or spell.
    bool ReplacesMainSkill() const;
    /// Detaches the other upgrades of its group, and returns them.
    std::vector<Ptr<Item>> DetachUpgrades() const;
};

} // namespace Zorvan::Game::Earlier
