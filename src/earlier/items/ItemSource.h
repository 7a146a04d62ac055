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

/// The kinds of chest that offer items.
enum class ItemSourceGroup { none, equip, spell, amulet, element, crystal, stele, plant, elixir, rune, stone, vessel };

/// The class of role that an item is meant for.
enum class ItemClassType { common, sword, monk, bard };

/// A source that is offered once another has been taken.
struct ConditionItemNode {
    Ptr<ItemSource> source;
    std::vector<Ptr<ItemSource>> requireSources;

    static void Describe(RecordBuilder<ConditionItemNode>& record);
};

/// A kind of item, and its place in the graph of what a run offers. Sources lie in files of their own and are never
/// copied, since they are told apart by their addresses. One without an item is a mere node of the graph.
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
    static constexpr std::string_view categoryDamageTagDot = "dot", categoryDamageTagExplode = "explode";
    static constexpr std::string_view categoryElementTagMetal = "metal", categoryElementTagWood = "wood";
    static constexpr std::string_view categoryElementTagWater = "water", categoryElementTagFire = "fire";
    static constexpr std::string_view categoryElementTagEarth = "earth";

    Ptr<Item> item; ///< The template.
    ItemSourceGroup group = ItemSourceGroup::none;
    ItemClassType classType = ItemClassType::common;
    ElementType elementType{};

    std::vector<Ptr<ItemSource>> nextNodes; ///< These are offered once it has been taken.
    std::vector<ConditionItemNode> nextConditionNodes;
    std::vector<Ptr<ItemSource>> requireNodes; ///< It is only offered to a hero who has one of these.
    std::vector<Ptr<ItemSource>> rejectNodes;  ///< It is not offered to a hero who has one of these.
    std::vector<ElementType> requireElements;
    std::string skillGroupUniqueKey; ///< A group of skills holds only one item of each such key.
    std::vector<Ptr<ItemSource>> replaceableItems;

    // What Init finds on its node and works out.

    Ptr<WareSource> wareSource;
    Ptr<RoleItemSourceMap> roleSourceMap;
    Ptr<SkillItemSourceMap> magicSourceMap;
    std::vector<std::string> categoryTags, elementTagTags;

    /// Only the first call does anything.
    void Init();
    virtual void InitContent();
    void FillCategoryTags();
    void FillElementTags();

    /// These make and initialise an item, below the owner's slot for it or below the given node. They return null when
    /// there is no template.
    virtual Item* Spawn(BattleCharacter* owner);
    virtual Item* Spawn(BattleCharacter* owner, Node* parent);

    /// Returns its weight in an offer. One below 0 is offered before all others.
    int GetPrior() const { return _prior + priorUp; }
    /// Sets a bonus on the weight that content gives it.
    void SetPrior(int bonus) { priorUp = bonus; }
    /// Returns whether its name keeps it out of offers and out of the lists of skills at home.
    bool IsHidden() const;

    // Each of these returns null when there is no such thing.

    ItemInfo* GetInfo() const { return Get<ItemInfo>(); }
    ElixirInfoSource* GetElixirInfoSource() const;
    ItemSourceCondition* GetCondition();
    Equip* GetEquip() const;
    Supply* GetSupply() const;

    std::string_view GetMainCategory() const;

    // A source can stand for another, by the hero's role or by the hero's magic spell. The hero may be null.

    ItemSource* GetRoleSubstitute(const Hero* hero) const;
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
