#pragma once

#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class ArmorBagArchiveProcessorLeaf;
class ArmorCategoryAsset;
class CareerSourceAsset;
class CultivateItemChunk;
class SuiteLeaf;
class SuiteSourceBranch;
class WeaponBagArchiveProcessorLeaf;

/// Base class for the bags with items that the player keeps between runs. Each bag contains one kind of item.
class CultivateItemBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateItemBagLeaf, SkillLeaf)
public:
    using ItemList = std::vector<Ptr<CultivateItemChunk>>;
    ItemList itemList;

    virtual void AddItem(CultivateItemChunk* item) { itemList.push_back(item); }
    virtual void RemoveItem(CultivateItemChunk* item);
    /// Returns the first item of the given class, or null.
    CultivateItemChunk* FindItem(CultivateItemChunk* itemClass) const;
    /// Destroys all items. Called before another player is loaded.
    void Clear(FProbe* probe = nullptr) override;

    /// Loads the bag from the files of the current account. Does nothing for bags that have no file.
    virtual void LoadArchive(FProbe* probe = nullptr) {}
    /// Saves the bag. Returns false if this has failed.
    virtual bool SaveArchive(FProbe* probe = nullptr) { return true; }
};

/// Contains all weapons of the player, for all careers. This includes the weapons that heroes are using.
class CultivateWeaponBagLeaf : public CultivateItemBagLeaf {
    ZORVAN_CLASS(CultivateWeaponBagLeaf, CultivateItemBagLeaf)
public:
    CultivateWeaponBagLeaf();
    void Construct() override;

    ItemList SelectByCareer(const CareerSourceAsset* career) const;
    void LoadArchive(FProbe* probe = nullptr) override;
    bool SaveArchive(FProbe* probe = nullptr) override;

private:
    WeaponBagArchiveProcessorLeaf* processor;
};

/// Contains all armor of the player, including the pieces that heroes are wearing. Also contains a SuiteLeaf for each
/// suite of which the player has ever had a piece.
class CultivateArmorBagLeaf : public CultivateItemBagLeaf {
    ZORVAN_CLASS(CultivateArmorBagLeaf, CultivateItemBagLeaf)
public:
    CultivateArmorBagLeaf();
    void Construct() override;
    void AddItem(CultivateItemChunk* item) override;

    SuiteLeaf* GetSuite(const SuiteSourceBranch* source) const;
    ItemList SelectByArmorCategory(const ArmorCategoryAsset* category) const;
    void LoadArchive(FProbe* probe = nullptr) override;
    bool SaveArchive(FProbe* probe = nullptr) override;

private:
    ArmorBagArchiveProcessorLeaf* processor;
    std::vector<SuiteLeaf*> suites;
};

} // namespace Zorvan::Game
