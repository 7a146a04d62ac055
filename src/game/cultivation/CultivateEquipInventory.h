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

/// Holds the weapon and the armor that a class of heroes wears, and the affixes that suites of armor give. Equipment
/// enters itself here when it is put on.
class CultivateEquipInventoryLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateEquipInventoryLeaf, SkillLeaf)
public:
    Ptr<CultivateItemChunk> weaponItemChunk;
    /// The affixes for which the hero wears enough pieces. Those that need the fewest pieces come first.
    std::vector<SuiteAffixLeaf*> suiteAffixList;

    CultivateEquipInventoryLeaf();
    ~CultivateEquipInventoryLeaf() override;

    void SetWeapon(CultivateItemChunk* weapon, FProbe* probe = nullptr);
    CultivateItemChunk* GetArmor(const ArmorCategoryAsset* category) const;
    /// Puts on a piece of armor, or takes it off with null. The suites are then counted anew, unless the probe is the
    /// holder context: its users do that themselves.
    void SetArmor(const ArmorCategoryAsset* category, CultivateItemChunk* armor, FProbe* probe = nullptr);
    void AddArmor(CultivateItemChunk* armor, FProbe* probe = nullptr);
    void RemoveArmor(const ArmorCategoryAsset* category, FProbe* probe = nullptr) {
        SetArmor(category, nullptr, probe);
    }
    /// Counts the pieces of each suite, and updates the affixes.
    void RefreshSuiteAffix();
    /// Adds the affixes to the hero's battle attributes, at home as well as in a run. None counts twice.
    void AttachSuiteAffixes();
    /// Takes off the weapon and the armor.
    void UnloadAll();

    /// Called at the start of a run. Puts the weapon into its item group, and gives the hero the affixes of its suites.
    void Equip(HeroLeaf* hero, FProbe* probe = nullptr);

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    /// Puts on what the saved record names. The bags must have been read before.
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);
    /// Puts on a weapon that the player has not chosen. A chosen one that is missing stays chosen.
    void MountSubstitute(CultivateItemChunk& weapon);
    /// Puts on the item with the given id. Does nothing if the player has no such item.
    void MountEquipByGuidString(const std::string& guidString, FProbe* probe);
    /// Returns the player's item with the given id, or null.
    static CultivateItemChunk* GetEquipByGuidString(const std::string& guidString);

    /// Returns the context with which items are put on and taken off. It names the class of heroes and, during a run,
    /// the hero.
    FHeroPawnProbeContext* GetHolderContext() const;
    void SetCultivation(HeroCultivationLeaf* value);

private:
    struct ArmorSlot {
        const ArmorCategoryAsset* category;
        Ptr<CultivateItemChunk> armor;
    };

    HeroCultivationLeaf* cultivation = nullptr;
    /// The places where armor is worn. Those without any are left out.
    std::vector<ArmorSlot> armorSlots;
    Ref<FHeroPawnProbeContext> holderContext;
    /// The ids of saved items that the bags don't have. They are saved again until the player changes that place, so
    /// that the hero wears the items again once a lost or damaged bag is back.
    std::string missingWeaponGuid;
    std::map<const ArmorCategoryAsset*, std::string> missingArmorGuids;
};

} // namespace Zorvan::Game
