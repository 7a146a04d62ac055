#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/DateTime.h"
#include "engine/core/Guid.h"
#include "game/items/ItemTag.h"
#include "game/items/equipment/CultivateItem.h"
#include "tree/item/Equip.h"

namespace Zorvan::Game {

class CultivateItemArchiveSerializer;
class CultivateItemDescriptorLeaf;
class EquipAttributeLeaf;
class HeroCultivationLeaf;
class HeroPawnChunk;
struct FCommonItemDescribeDefineBase;

/// The base of the sources of weapons and armor.
class CultivateEquipSourceBranch : public EquipSourceBranch {
    ZORVAN_CLASS(CultivateEquipSourceBranch, EquipSourceBranch)
public:
    static constexpr int mainLevelMax = 5, subLevelMax = 4;

    /// Returns the name under which saves know the class.
    const std::string& GetItemName() const { return _itemName; }

protected:
    std::string _itemName;
};

/// The base of the equipment that the player keeps between runs. A piece is either generated or read from a save. While
/// a class of heroes wears it, its attributes count towards those of the hero.
class CultivateEquipLeaf : public EquipLeaf, public IItemInfoDescribable {
    ZORVAN_CLASS(CultivateEquipLeaf, EquipLeaf)
public:
    EquipAttributeLeaf* mainAttributeLeaf = nullptr;
    std::vector<EquipAttributeLeaf*> subAttributeList;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    /// Lets the hero class that a FHeroPawnProbeContext names wear the piece. Does nothing for any other probe.
    void Mount(FProbe* probe = nullptr) override;
    void Unload(FProbe* probe = nullptr) override;
    /// Makes this a newly dropped piece, with an id and a date of its own.
    virtual void Generate(FProbe* probe = nullptr);
    // These write the piece into the record that the serializer points at, and read it back.
    virtual void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    virtual void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return ItemQuality::Normal; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return {}; }
    virtual CultivateEquipSourceBranch* GetCommonEquipSource() const { return nullptr; }

    /// Returns the value of one attribute, and 0 when the piece lacks it. "attack" also finds the lower end of an
    /// attack that is a range.
    float GetAttributeValue(const std::string& symbol) const;
    /// Returns the main attribute, when there is one, and then the others.
    std::vector<EquipAttributeLeaf*> GetEquipAttributes() const;
    CultivateItemChunk* GetCultivateItemChunk() const;

    const Guid& GetGuid() const { return guidValue; }
    int GetMainLevel() const { return mainLevelValue; }
    int GetSubLevel() const { return subLevelValue; }
    CultivateItemStateLeaf* GetState() const { return stateLeaf; }
    HeroPawnChunk* GetHolderClass() const { return holderClassChunk; }

protected:
    void SetCultivateDescriptor(CultivateItemDescriptorLeaf* descriptor,
                                const FCommonItemDescribeDefineBase* description);
    /// Returns the cultivation of the hero class that wears the piece. Null while nobody does.
    HeroCultivationLeaf* GetHolderCultivation() const;

    /// Writes what the saved records of weapons and armor have in common.
    template<class Archive> void WriteIdentity(Archive& archive) const {
        archive.source = GetCommonEquipSource() ? GetCommonEquipSource()->GetItemName() : std::string();
        archive.guid = guidValue.ToString();
        archive.mainLevel = mainLevelValue;
        archive.subLevel = subLevelValue;
        archive.dropDate = stateLeaf->dropDateTime.ticks;
        archive.flags = stateLeaf->GetFlags();
    }
    /// Reads what the saved records of weapons and armor have in common. Levels and dates are cut to what screens can
    /// show.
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
    CultivateItemStateLeaf* stateLeaf = New<CultivateItemStateLeaf>();
    Ptr<HeroPawnChunk> holderClassChunk;
    CultivateItemDescriptorLeaf* cultivateDescriptorLeaf = nullptr;
};

/// The data of a charm, which has none so far.
struct FCharmDefine {};

/// The data of a jewel, which has none so far.
struct FJewelDefine {};

/// A charm: a kind of equipment that adds nothing of its own.
class CharmLeaf : public CultivateEquipLeaf {
    ZORVAN_CLASS(CharmLeaf, CultivateEquipLeaf)
};

/// A jewel: a kind of equipment that adds nothing of its own.
class JewelLeaf : public CultivateEquipLeaf {
    ZORVAN_CLASS(JewelLeaf, CultivateEquipLeaf)
};

} // namespace Zorvan::Game
