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

/// The base of the bags in which the player keeps items between runs. Each bag holds the items of one kind.
class CultivateItemBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateItemBagLeaf, SkillLeaf)
public:
    using ItemList = std::vector<Ptr<CultivateItemChunk>>;
    ItemList itemList;

    virtual void AddItem(CultivateItemChunk* item) { itemList.push_back(item); }
    virtual void RemoveItem(CultivateItemChunk* item);
    /// Returns the first item of the given class, or null.
    CultivateItemChunk* FindItem(CultivateItemChunk* itemClass) const;
    /// Destroys all items, before another player's are read.
    void Clear(FProbe* probe = nullptr) override;

    /// Reads the bag's file of the current account. Some bags have none.
    virtual void LoadArchive(FProbe* probe = nullptr) {}
    /// Writes the bag's file. Returns false if that failed.
    virtual bool SaveArchive(FProbe* probe = nullptr) { return true; }
};

/// Holds the player's weapons for all careers, whether a hero wields them or not.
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

/// Holds the player's armor, whether a hero wears it or not. It also holds the suite of every piece that the player has
/// ever had.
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
