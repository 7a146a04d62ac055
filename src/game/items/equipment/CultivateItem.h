#pragma once

#include <string>
#include <vector>

#include "engine/core/DateTime.h"
#include "game/items/ItemChunk.h"
#include "tree/base/SkillLeaf.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class CommonSkillWidgetStream;
class CultivateItemBranch;
class CultivateItemDescriptorBase;
class CultivateItemWidgetStream;
class HeroItemWidgetStream;
class HeroPawnChunk;
struct FArmorDefine;
struct FCultivateCraftDefine;
struct FWeaponDefine;

/// What the player knows of an owned home item: when it dropped, whether it was looked at, whether it is locked.
class CultivateItemStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateItemStateLeaf, SkillLeaf)
public:
    static constexpr const char* newWord = "new";
    static constexpr const char* lockedWord = "locked";

    void Init(FProbe* probe = nullptr) override;
    bool newFlag = true;
    bool lockedFlag = false;
    DateTime dropDateTime;
    /// The flags as saves hold them.
    std::vector<std::string> GetFlags() const;
    void SetFlags(const std::vector<std::string>& flags);
};

/// A leaf that belongs to a home item.
class CultivateItemLeaf : public ItemLeaf {
    ZORVAN_CLASS(CultivateItemLeaf, ItemLeaf)
public:
    CultivateItemBranch* GetCultivateItemRoot() const;
};

/// An item that lasts between runs: a weapon, a piece of armor, a material. All share one body, which gets its leaf
/// from the class that it is spawned for.
class CultivateItemChunk : public CommonItemChunk {
    ZORVAN_CLASS(CultivateItemChunk, CommonItemChunk)
public:
    CultivateItemChunk();
    void Construct() override;
    ItemBranch* GetItemRootBranch() const override;
    void SetSourceClass(ItemAbility* value) override;
    CultivateItemBranch* GetCultivate() const override { return _root; }
    /// The hero item stream for a FHeroItemDescribeProbeContext, else the home one.
    CommonSkillWidgetStream* GetDescribeSerializer(FProbe* probe = nullptr) const override;

    /// Lets the hero class of a FHeroPawnProbeContext wear it, and takes it off again.
    void Mount(FProbe* probe = nullptr);
    void Unload(FProbe* probe = nullptr);
    HeroPawnChunk* GetHolderClass() const;
    // Each is none for an item of another kind.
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

} // namespace Zorvan::Game
