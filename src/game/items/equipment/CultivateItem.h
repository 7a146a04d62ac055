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

/// What the player knows about an owned item: when it dropped, whether it was looked at, and whether it is locked.
class CultivateItemStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateItemStateLeaf, SkillLeaf)
public:
    static constexpr const char* newWord = "new";
    static constexpr const char* lockedWord = "locked";

    bool newFlag = true;
    bool lockedFlag = false;
    DateTime dropDateTime;

    void Init(FProbe* probe = nullptr) override;
    // Saves hold the two flags as a list of words.
    std::vector<std::string> GetFlags() const;
    void SetFlags(const std::vector<std::string>& flags);
};

/// The base of the leaves of items that last between runs.
class CultivateItemLeaf : public ItemLeaf {
    ZORVAN_CLASS(CultivateItemLeaf, ItemLeaf)
};

/// An item that the player keeps between runs: a weapon, a piece of armor or a stack of a material. All such items are
/// copies of one body, which gets its leaf from the class that it is spawned for.
class CultivateItemChunk : public CommonItemChunk {
    ZORVAN_CLASS(CultivateItemChunk, CommonItemChunk)
public:
    CultivateItemChunk();
    void Construct() override;
    ItemBranch* GetItemRootBranch() const override;
    void SetSourceClass(ItemAbility* value) override;
    CultivateItemBranch* GetCultivate() const override { return _root; }
    /// Returns the view model for the screens of a run when the probe is a FHeroItemDescribeProbeContext, and otherwise
    /// the one for the screens at home.
    CommonSkillWidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) const override;

    /// Lets the hero class that a FHeroPawnProbeContext names wear the item.
    void Mount(FProbe* probe = nullptr);
    /// Takes the item off.
    void Unload(FProbe* probe = nullptr);
    /// Returns the hero class that wears the item. Null while nobody does.
    HeroPawnChunk* GetHolderClass() const;
    // Each of these is null for an item of another kind.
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

/// The root of an item that lasts between runs. It holds either equipment or a stack of a material, and the other
/// pointer is null.
class CultivateItemBranch : public ItemBranch, public IItemInfoDescribable, public IModifierBoardProperty {
    ZORVAN_CLASS(CultivateItemBranch, ItemBranch)
public:
    /// Lets the given class create the leaf of the item. A suite or a career creates none.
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
