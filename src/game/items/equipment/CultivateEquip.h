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

/// Base class for the settings of weapons and armor.
class CultivateEquipSourceBranch : public EquipSourceBranch {
    ZORVAN_CLASS(CultivateEquipSourceBranch, EquipSourceBranch)
public:
    static constexpr int mainLevelMax = 5, subLevelMax = 4;

    /// Returns the name that stands for this kind of equipment in save files.
    const std::string& GetItemName() const { return _itemName; }

protected:
    std::string _itemName;
};

/// Base class for equipment that the player keeps between runs. While a hero class has a piece equipped, the attributes
/// of the piece are added to the attributes of the hero.
class CultivateEquipLeaf : public EquipLeaf, public IItemInfoDescribable {
    ZORVAN_CLASS(CultivateEquipLeaf, EquipLeaf)
public:
    EquipAttributeLeaf* mainAttributeLeaf = nullptr;
    std::vector<EquipAttributeLeaf*> subAttributeList;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    /// Equips the hero class in `probe` with this piece. Does nothing unless `probe` is an FHeroPawnProbeContext.
    void Mount(FProbe* probe = nullptr) override;
    void Unload(FProbe* probe = nullptr) override;
    /// Initialises a new piece with an id, the current date and, depending on its kind, attributes.
    virtual void Generate(FProbe* probe = nullptr);
    // Serialize writes this piece of equipment to the record to which `serializer` points. Deserialize reads it from
    // there.
    virtual void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    virtual void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return ItemQuality::Normal; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return {}; }
    virtual CultivateEquipSourceBranch* GetCommonEquipSource() const { return nullptr; }

    /// Returns the value of one attribute, or 0 if the piece does not have it. If the attack is a range, returns its
    /// lower end.
    float GetAttributeValue(const std::string& symbol) const;
    /// Returns all attributes. The main attribute comes first, if there is one.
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
    /// Returns the lasting progress of the hero class that has the piece equipped. Returns null if the piece is not
    /// equipped.
    HeroCultivationLeaf* GetHolderCultivation() const;

    /// Writes the fields that the saved records of weapons and armor have in common.
    template<class Archive> void WriteIdentity(Archive& archive) const {
        archive.source = GetCommonEquipSource() ? GetCommonEquipSource()->GetItemName() : std::string();
        archive.guid = guidValue.ToString();
        archive.mainLevel = mainLevelValue;
        archive.subLevel = subLevelValue;
        archive.dropDate = stateLeaf->dropDateTime.ticks;
        archive.flags = stateLeaf->GetFlags();
    }
    /// Reads the fields that the saved records of weapons and armor have in common. Limits levels and dates to valid
    /// values.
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

/// The settings of a charm. There are none at present.
struct FCharmDefine {};

/// The settings of a jewel. There are none at present.
struct FJewelDefine {};

/// A charm: a kind of equipment. It adds nothing to the base class.
class CharmLeaf : public CultivateEquipLeaf {
    ZORVAN_CLASS(CharmLeaf, CultivateEquipLeaf)
};

/// A jewel: a kind of equipment. It adds nothing to the base class.
class JewelLeaf : public CultivateEquipLeaf {
    ZORVAN_CLASS(JewelLeaf, CultivateEquipLeaf)
};

} // namespace Zorvan::Game
