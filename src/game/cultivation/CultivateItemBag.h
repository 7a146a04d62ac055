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

/// The player's lasting items of one kind.
class CultivateItemBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateItemBagLeaf, SkillLeaf)
public:
    using ItemList = std::vector<Ptr<CultivateItemChunk>>;
    ItemList itemList;

    virtual void AddItem(CultivateItemChunk* item) { itemList.push_back(item); }
    virtual void RemoveItem(CultivateItemChunk* item);
    /// The first that was made from the class.
    CultivateItemChunk* FindItem(CultivateItemChunk* itemClass) const;
    /// Ends all items, for another player.
    void Clear(FProbe* probe = nullptr) override;

    /// The bag's file of the current account, where it has one.
    virtual void LoadArchive(FProbe* probe = nullptr) {}
    /// Returns false when the file was not written.
    virtual bool SaveArchive(FProbe* probe = nullptr) { return true; }
};

/// The weapons of all careers, worn or not.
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

/// It also keeps the suite of every piece that it has ever held.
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
