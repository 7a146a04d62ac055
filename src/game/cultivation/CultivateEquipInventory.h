#pragma once

#include <map>
#include <string>
#include <vector>

#include "tree/base/Probe.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class ArmorCategoryAsset;
class CultivateArchiveSerializer;
class CultivateItemChunk;
class FHeroPawnProbeContext;
class HeroCultivationLeaf;
class HeroLeaf;
class SuiteAffixLeaf;

/// Contains the weapon and the armor that a hero class has equipped, and the affixes from suites of armor. Equipment
/// adds itself here when it is mounted.
class CultivateEquipInventoryLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateEquipInventoryLeaf, SkillLeaf)
public:
    Ptr<CultivateItemChunk> weaponItemChunk;
    /// The affixes for which the hero wears enough pieces, sorted by the number of pieces that they need.
    std::vector<SuiteAffixLeaf*> suiteAffixList;

    CultivateEquipInventoryLeaf();
    ~CultivateEquipInventoryLeaf() override;

    void SetWeapon(CultivateItemChunk* weapon, FProbe* probe = nullptr);
    CultivateItemChunk* GetArmor(const ArmorCategoryAsset* category) const;
    /// Sets the piece of armor for a category, or removes it if `armor` is null. Also calls RefreshSuiteAffix, unless
    /// `probe` is the context from GetHolderContext. In that case the caller must call RefreshSuiteAffix afterwards.
    void SetArmor(const ArmorCategoryAsset* category, CultivateItemChunk* armor, FProbe* probe = nullptr);
    void AddArmor(CultivateItemChunk* armor, FProbe* probe = nullptr);
    void RemoveArmor(const ArmorCategoryAsset* category, FProbe* probe = nullptr) {
        SetArmor(category, nullptr, probe);
    }
    /// Counts how many pieces of each suite the hero wears, and updates suiteAffixList. The affixes have no effect on
    /// the hero until Equip is called.
    void RefreshSuiteAffix();
    /// Removes the weapon and the armor from the hero.
    void UnloadAll();

    /// Called at the start of a run. Adds the weapon to its item group, and attaches the affixes of suites to the hero.
    void Equip(HeroLeaf* hero, FProbe* probe = nullptr);

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    /// Mounts the equipment from a saved record. The player's bags must have been loaded before.
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);
    /// Gives `weapon` to a hero who has no weapon. If the weapon that the player had chosen is missing, the save keeps
    /// the id of the missing weapon.
    void MountSubstitute(CultivateItemChunk& weapon);
    /// Mounts the item with the given id. Does nothing if the player has no such item or if a hero wears it already.
    void MountEquipByGuidString(const std::string& guidString, FProbe* probe);
    /// Returns the player's item with the given id, or null.
    static CultivateItemChunk* GetEquipByGuidString(const std::string& guidString);

    /// Returns the context for mounting and unloading items. It contains the hero class and, during a run, the hero.
    FHeroPawnProbeContext* GetHolderContext() const;
    void SetCultivation(HeroCultivationLeaf* value);

private:
    struct ArmorSlot {
        const ArmorCategoryAsset* category;
        Ptr<CultivateItemChunk> armor;
    };

    HeroCultivationLeaf* cultivation = nullptr;
    /// The armor that the hero wears, with its categories. Contains no entry for a category without armor.
    std::vector<ArmorSlot> armorSlots;
    Ref<FHeroPawnProbeContext> holderContext;
    /// The ids of equipped items that are missing from the player's bags, for example because a file is damaged. The
    /// ids stay in the save, so that the hero wears the items again if the bags are restored. An id is removed when the
    /// player chooses another item for its place.
    std::string missingWeaponGuid;
    std::map<const ArmorCategoryAsset*, std::string> missingArmorGuids;
};

} // namespace Zorvan::Game
