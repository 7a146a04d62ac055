#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/DateTime.h"
#include "engine/core/Guid.h"
#include "game/items/ItemTag.h"
#include "game/items/equipment/CultivateItem.h"
#include "tree/base/ScriptLibraries.h"
#include "tree/item/Equip.h"

namespace Zorvan::Game {

class CultivateItemArchiveSerializer;
class CultivateItemBranch;
class CultivateItemDescriptorLeaf;
class EquipAttributeLeaf;
class HeroCultivationLeaf;
class HeroPawnChunk;
struct FCommonItemDescribeDefineBase;

/// The base of the sources of armor and weapons.
class CultivateEquipSourceBranch : public EquipSourceBranch {
    ZORVAN_CLASS(CultivateEquipSourceBranch, EquipSourceBranch)
public:
    static constexpr int mainLevelMax = 5, subLevelMax = 4;

    /// The name under which saves know the class.
    const std::string& GetItemName() const { return _itemName; }

protected:
    std::string _itemName;
};

/// One piece of equipment that lasts between runs. It is either generated or loaded; while a hero class wears it, its
/// attributes count towards that class's primary ones.
class CultivateEquipLeaf : public EquipLeaf, public IItemInfoDescribable {
    ZORVAN_CLASS(CultivateEquipLeaf, EquipLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    /// Does nothing unless the probe is a FHeroPawnProbeContext.
    void Mount(FProbe* probe = nullptr) override;
    void Unload(FProbe* probe = nullptr) override;
    /// Makes it a new drop.
    virtual void Generate(FProbe* probe = nullptr);
    /// Write and read the serializer's current record.
    virtual void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    virtual void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return ItemQuality::Normal; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return {}; }
    virtual CultivateEquipSourceBranch* GetCommonEquipSource() const { return nullptr; }

    /// 0 for an attribute that it lacks. "attack" also finds the low end of an attack.
    float GetAttributeValue(const std::string& symbol) const;
    /// The main attribute, when there is one, then the others.
    std::vector<EquipAttributeLeaf*> GetEquipAttributes() const;
    CultivateItemBranch* GetCultivateRoot() const;
    CultivateItemChunk* GetCultivateItemChunk() const;

    const Guid& GetGuid() const { return guidValue; }
    int GetMainLevel() const { return mainLevelValue; }
    int GetSubLevel() const { return subLevelValue; }
    EquipAttributeLeaf* mainAttributeLeaf = nullptr;
    std::vector<EquipAttributeLeaf*>& GetSubAttributes() { return subAttributeList; }
    CultivateItemStateLeaf* GetState() const { return stateLeaf; }
    HeroPawnChunk* GetHolderClass() const { return holderClassChunk; }

protected:
    void SetCultivateDescriptor(CultivateItemDescriptorLeaf* descriptor,
                                const FCommonItemDescribeDefineBase* description);
    /// That of the class which wears it; none while nobody does.
    HeroCultivationLeaf* GetHolderCultivation() const;

    /// The part that the records of weapons and armor have in common.
    template<class Archive> void WriteIdentity(Archive& archive) const {
        archive.source = GetCommonEquipSource() ? GetCommonEquipSource()->GetItemName() : std::string();
        archive.guid = guidValue.ToString();
        archive.mainLevel = mainLevelValue;
        archive.subLevel = subLevelValue;
        archive.dropDate = stateLeaf->dropDateTime.ticks;
        archive.flags = stateLeaf->GetFlags();
    }
    /// Levels and dates are cut to what screens can show.
    template<class Archive> void ReadIdentity(const Archive& archive) {
        guidValue = Guid::Parse(archive.guid);
        mainLevelValue = std::clamp(archive.mainLevel, 0, CultivateEquipSourceBranch::mainLevelMax);
        subLevelValue = std::clamp(archive.subLevel, 0, CultivateEquipSourceBranch::subLevelMax);
        stateLeaf->dropDateTime = {std::clamp<std::int64_t>(archive.dropDate, 0, DateTime::MaxTicks)};
        stateLeaf->SetFlags(archive.flags);
    }

private:
    Guid guidValue;
    int mainLevelValue = 0;
    int subLevelValue = 0;
    std::vector<EquipAttributeLeaf*> subAttributeList;
    CultivateItemStateLeaf* stateLeaf = New<CultivateItemStateLeaf>();
    Ptr<HeroPawnChunk> holderClassChunk;
    CultivateItemDescriptorLeaf* cultivateDescriptorLeaf = nullptr;
};

// Kinds of equipment that add nothing of their own.

struct FCharmDefine {};
struct FJewelDefine {};
class CharmLeaf : public CultivateEquipLeaf {
    ZORVAN_CLASS(CharmLeaf, CultivateEquipLeaf)
};
class JewelLeaf : public CultivateEquipLeaf {
    ZORVAN_CLASS(JewelLeaf, CultivateEquipLeaf)
};

} // namespace Zorvan::Game
