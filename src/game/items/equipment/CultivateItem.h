#pragma once

#include <string>
#include <vector>

#include "engine/core/DateTime.h"
#include "game/items/ItemChunk.h"
#include "game/items/ItemTag.h"
#include "game/stats/ModifierBoard.h"
#include "tree/base/SkillLeaf.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class CommonSkillWidgetStream;
class CultivateCraftLeaf;
class CultivateEquipLeaf;
class CultivateItemArchiveSerializer;
class CultivateItemBranch;
class CultivateItemDescriptorBase;
class CultivateItemWidgetStream;
struct FArmorDefine;
struct FCultivateCraftDefine;
struct FWeaponDefine;
class HeroItemWidgetStream;
class HeroPawnChunk;

/// The state of an item that the player owns: when it dropped, whether the player has looked at it, and whether it is
/// locked.
class CultivateItemStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateItemStateLeaf, SkillLeaf)
public:
    static constexpr const char* newWord = "new";
    static constexpr const char* lockedWord = "locked";

    bool newFlag = true;
    bool lockedFlag = false;
    DateTime dropDateTime;

    void Init(FProbe* probe = nullptr) override;
    // In a saved game, the flags "new" and "locked" are a list of words. These functions convert between the two forms.
    std::vector<std::string> GetFlags() const;
    void SetFlags(const std::vector<std::string>& flags);
};

/// Base class for leaves of items that the player keeps between runs.
class CultivateItemLeaf : public ItemLeaf {
    ZORVAN_CLASS(CultivateItemLeaf, ItemLeaf)
};

/// An item that the player keeps between runs: a weapon, a piece of armor or a stack of a material. All such items are
/// created from one template. SetSourceClass then turns the item into a certain weapon, armor or material.
class CultivateItemChunk : public CommonItemChunk {
    ZORVAN_CLASS(CultivateItemChunk, CommonItemChunk)
public:
    CultivateItemChunk();
    void Construct() override;
    ItemBranch* GetItemRootBranch() const override;
    void SetSourceClass(ItemAbility* value) override;
    CultivateItemBranch* GetCultivate() const override { return _root; }
    /// Returns the view model for screens during a run if the probe is an FHeroItemDescribeProbeContext. Otherwise
    /// returns the view model for screens at home.
    CommonSkillWidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) const override;

    /// Equips a hero class with the item. The probe must be an FHeroPawnProbeContext that contains the class.
    void Mount(FProbe* probe = nullptr);
    /// Removes the item from the hero class that has it equipped.
    void Unload(FProbe* probe = nullptr);
    /// Returns the hero class that has the item equipped, or null.
    HeroPawnChunk* GetHolderClass() const;
    // Each of these functions returns the data of one kind of item, and null for items of all other kinds.
    FWeaponDefine* GetWeaponDefine() const;
    FArmorDefine* GetArmorDefine() const;
    FCultivateCraftDefine* GetCraftDefine() const;

    CultivateItemBranch* GetRoot() const { return _root; }
    CultivateItemWidgetStream* GetCultivateDescribeSerializer() const { return itemDescribeSerializerLeaf; }
    HeroItemWidgetStream* GetHeroDescribeSerializer() const { return heroItemDescribeSerializerLeaf; }
    CultivateItemDescriptorBase* GetCultivateItemDescriptor() const;

private:
    Ptr<CultivateItemBranch> _root;
    CultivateItemWidgetStream* itemDescribeSerializerLeaf = nullptr;
    HeroItemWidgetStream* heroItemDescribeSerializerLeaf = nullptr;
};

/// The root branch of an item that the player keeps between runs. If the item is equipment, GetCraft returns null. If
/// it is a stack of a material, GetEquip returns null.
class CultivateItemBranch : public ItemBranch, public IItemInfoDescribable, public IModifierBoardProperty {
    ZORVAN_CLASS(CultivateItemBranch, ItemBranch)
public:
    /// Creates the leaf of the item from the item's class. Creates none if the class is a suite or a career.
    void EnrolLeaf(ItemAbility* itemSource);
    void Construct() override;
    void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr);
    void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr);
    ItemQuality GetQuality(FProbe* probe = nullptr) override;
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override;
    ModifierBoardLeaf* GetModifierBoard() const override;
    CultivateItemStateLeaf* GetState() const;
    HeroPawnChunk* GetHolderClass() const;
    CultivateItemChunk* GetCultivateItemChunk() const;
    CultivateEquipLeaf* GetEquip() const { return equipPointer; }
    CultivateCraftLeaf* GetCraft() const { return craftPointer; }

private:
    CultivateEquipLeaf* equipPointer = nullptr;
    CultivateCraftLeaf* craftPointer = nullptr;
};

} // namespace Zorvan::Game
