#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "earlier/items/ItemInfo.h"

namespace Zorvan::Game::Earlier {

class ElixirInfoSource;
class ItemSourceCondition;
class RoleItemSourceMap;
class SkillItemSourceMap;
enum class ElementType;

/// The kinds of chests that offer items.
enum class ItemSourceGroup { none, equip, spell, amulet, element, crystal, stele, plant, elixir, rune, stone, vessel };

/// The hero class that an item is meant for.
enum class ItemClassType { common, sword, monk, bard };

/// Unlocks `source`: chests can offer it after the hero has taken a certain item. The ItemSource of that item lists
/// this entry in its nextConditionNodes.
struct ConditionItemNode {
    Ptr<ItemSource> source;
    std::vector<Ptr<ItemSource>> requireSources; ///< Content may set it, but nothing uses it.

    static void Describe(RecordBuilder<ConditionItemNode>& record);
};

/// Describes one kind of item, creates such items, and decides when the chests of a run offer them. It is never copied,
/// since sources are compared by address. A source without an item only unlocks other sources.
class ItemSource : public SourceComponent {
    ZORVAN_CLASS(ItemSource, SourceComponent)
public:
    static constexpr std::string_view categoryItemTagWeapon = "weapon", categoryItemTagEnhance = "enhance";
    static constexpr std::string_view categoryItemTagAmulet = "amulet";
    static constexpr std::string_view categoryItemTagMainSpell = "mainSpell",
                                      categoryItemTagMainSpellEx = "mainSpellEx";
    static constexpr std::string_view categoryItemTagSubSpell = "subSpell", categoryItemTagSubSpellEx = "subSpellEx";
    static constexpr std::string_view categoryItemTagDashSpell = "dashSpell", categoryItemTagMagicSpell = "magicSpell";
    static constexpr std::string_view categoryItemTagPassiveSpell = "passiveSpell", categoryItemTagElement = "element";
    static constexpr std::string_view categoryItemTagElixir = "elixir", categoryItemTagCrystal = "crystal";
    static constexpr std::string_view categoryItemTagRune = "rune", categoryItemTagStele = "stele";
    static constexpr std::string_view categoryItemTagPlant = "plant", categoryItemTagStone = "stone";
    /// Nothing uses these two constants.
    static constexpr std::string_view categoryDamageTagDot = "dot", categoryDamageTagExplode = "explode";
    static constexpr std::string_view categoryElementTagMetal = "metal", categoryElementTagWood = "wood";
    static constexpr std::string_view categoryElementTagWater = "water", categoryElementTagFire = "fire";
    static constexpr std::string_view categoryElementTagEarth = "earth";

    Ptr<Item> item; ///< The template of the item. May be null.
    ItemSourceGroup group = ItemSourceGroup::none;
    ItemClassType classType = ItemClassType::common;
    ElementType elementType{};

    std::vector<Ptr<ItemSource>> nextNodes; ///< Chests can offer these sources after the hero has taken this item.
    std::vector<ConditionItemNode> nextConditionNodes;
    /// If not empty, the item is only offered to a hero who has at least one of the listed items.
    std::vector<Ptr<ItemSource>> requireNodes;
    std::vector<Ptr<ItemSource>> rejectNodes; ///< The item is not offered to a hero who has one of the listed items.
    /// If not empty, the item is only offered to a hero who has an item of one of these elements.
    std::vector<ElementType> requireElements;
    /// A skill group can hold only one item with this key. If the key is empty, there is no such limit.
    std::string skillGroupUniqueKey;
    std::vector<Ptr<ItemSource>> replaceableItems; ///< Content may set it, but nothing uses it.

    // Init sets the members below.

    Ptr<WareSource> wareSource;
    Ptr<RoleItemSourceMap> roleSourceMap;
    Ptr<SkillItemSourceMap> magicSourceMap;
    std::vector<std::string> categoryTags, elementTagTags;

    /// Prepares the source. Only the first call does anything.
    void Init();
    virtual void InitContent();
    void FillCategoryTags();
    void FillElementTags();

    /// Creates and initialises an item for the owner. The template's attachSlot says on which of the owner's nodes the
    /// item is created. Returns null if there is no template or no owner.
    virtual Item* Spawn(BattleCharacter* owner);
    /// Creates and initialises an item on the given node. Returns null if there is no template.
    virtual Item* Spawn(BattleCharacter* owner, Node* parent);

    /// Returns the item's weight when a chest picks items at random. An item with a weight below 0 is always offered
    /// first.
    int GetPrior() const { return _prior + priorUp; }
    /// Sets a number that GetPrior adds to the item's weight. The game never calls this.
    void SetPrior(int bonus) { priorUp = bonus; }
    /// Returns true if the node's name contains "(Hide)". Such an item is never offered or listed.
    bool IsHidden() const;

    // The functions below return null if the source's node or item has no such component.

    ItemInfo* GetInfo() const { return Get<ItemInfo>(); }
    ElixirInfoSource* GetElixirInfoSource() const;
    ItemSourceCondition* GetCondition();
    Equip* GetEquip() const;
    /// The game never calls this.
    Supply* GetSupply() const;

    std::string_view GetMainCategory() const;

    // Depending on the hero's role or magic spell, another source can replace this one. The hero may be null.

    /// Returns the source that replaces this one for the hero's role, or null.
    ItemSource* GetRoleSubstitute(const Hero* hero) const;
    /// Returns the source that replaces this one for the hero's magic spell, or null.
    ItemSource* GetMagicSubstitute(const Hero* hero) const;
    Item* GetRoleItem(const Hero* hero) const;
    std::vector<ItemSource*> GetRoleNextNodes(const Hero* hero) const;

private:
    std::vector<std::string> _categoryTags;
    int _prior = 100;
    int priorUp = 0;
    bool initFinished = false;

    Item* GetTemplateFor(const BattleCharacter* owner) const;
};

} // namespace Zorvan::Game::Earlier
