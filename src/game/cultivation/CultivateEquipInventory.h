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

/// The weapon and the armor that one class of hero wears, and the affixes that enough pieces of one suite unlock.
/// Equipment enters itself here when it is mounted.
class CultivateEquipInventoryLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateEquipInventoryLeaf, SkillLeaf)
public:
    Ptr<CultivateItemChunk> weaponItemChunk;
    /// The unlocked ones, those that need the fewest pieces first.
    std::vector<SuiteAffixLeaf*> suiteAffixList;

    CultivateEquipInventoryLeaf();
    ~CultivateEquipInventoryLeaf() override;

    void SetWeapon(CultivateItemChunk* weapon, FProbe* probe = nullptr);
    CultivateItemChunk* GetArmor(const ArmorCategoryAsset* category) const;
    /// Counts the suites anew, unless the probe is the holder context: whoever uses that does so afterwards.
    void SetArmor(const ArmorCategoryAsset* category, CultivateItemChunk* armor, FProbe* probe = nullptr);
    void AddArmor(CultivateItemChunk* armor, FProbe* probe = nullptr);
    void RemoveArmor(const ArmorCategoryAsset* category, FProbe* probe = nullptr) {
        SetArmor(category, nullptr, probe);
    }
    void RefreshSuiteAffix();
    /// Takes everything off.
    void UnloadAll();

    /// At the start of a run: the weapon joins its group, and the hero gets the suites' affixes.
    void Equip(HeroLeaf* hero, FProbe* probe = nullptr);

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    /// The bags must have been read.
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);
    void MountEquipByGuidString(const std::string& guidString, FProbe* probe);
    static CultivateItemChunk* GetEquipByGuidString(const std::string& guidString);

    /// Names this class of hero, and during a run the hero.
    FHeroPawnProbeContext* GetHolderContext() const;
    void SetCultivation(HeroCultivationLeaf* value);

private:
    struct ArmorSlot {
        const ArmorCategoryAsset* category;
        Ptr<CultivateItemChunk> armor;
    };

    HeroCultivationLeaf* cultivation = nullptr;
    /// The filled ones.
    std::vector<ArmorSlot> armorSlots;
    Ref<FHeroPawnProbeContext> holderContext;
    /// The saved ids of what lies in an unreadable file. Each is saved again until something else is put in its slot,
    /// so that the hero wears the item again once the file is mended.
    std::string unreadWeaponGuid;
    std::map<const ArmorCategoryAsset*, std::string> unreadArmorGuids;
};

} // namespace Zorvan::Game
