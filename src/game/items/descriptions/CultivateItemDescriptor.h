#pragma once

#include <string>

#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/descriptions/ItemWidgetStream.h"

namespace Zorvan::Game {

class CultivateCraftChunk;
class CultivateEquipLeaf;
class CultivateItemStateLeaf;
class EquipAttributeLeaf;
struct FCultivateCraftDefine;

/// Describes something of the home base into a CultivateItemWidgetStream; other streams stay as they are.
class CultivateItemDescriptorBase : public CommonItemDescriptorLeaf {
    ZORVAN_CLASS(CultivateItemDescriptorBase, CommonItemDescriptorLeaf)
public:
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    void FillInfo(CultivateItemWidgetStream* stream, FProbe* probe);
    const FCommonItemDescribeDefineBase* descriptionDefineData = nullptr;

protected:
    /// What a kind adds to icon and title.
    virtual void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {}
};

/// Describes an item that the player owns.
class CultivateItemDescriptorLeaf : public CultivateItemDescriptorBase {
    ZORVAN_CLASS(CultivateItemDescriptorLeaf, CultivateItemDescriptorBase)
public:
    SkillLeaf* GetChunkLeaf() const override { return itemRootLeaf; }
    void SetChunkLeaf(SkillLeaf* value) override { itemRootLeaf = value; }
    void FillState(CultivateItemWidgetStream* stream, const CultivateItemStateLeaf* state);

private:
    Ptr<SkillLeaf> itemRootLeaf;
};

/// Describes equipment: who wears it, its levels, its attributes, and whether it is new or locked.
class CultivateEquipDescriptorLeaf : public CultivateItemDescriptorLeaf {
    ZORVAN_CLASS(CultivateEquipDescriptorLeaf, CultivateItemDescriptorLeaf)
public:
    virtual void FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe);
    virtual void FillProperty(CultivateItemWidgetStream* stream, FProbe* probe);
    virtual void FillMainAttribute(CultivateItemWidgetStream* stream, FProbe* probe);
    virtual void FillSubAttributes(CultivateItemWidgetStream* stream, FProbe* probe);
    void FillHolder(CultivateItemWidgetStream* stream, FProbe* probe);
    /// The main attribute, then the others.
    void FillAttribute(CultivateItemWidgetStream* stream, FProbe* probe);
    static std::string GetAttributeValueText(EquipAttributeLeaf* attribute, const CultureText& format);
    CultivateEquipLeaf* GetEquip() const;

protected:
    void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

/// Adds a weapon's career, and shows its main attribute as a bare number.
class WeaponDescriptorLeaf : public CultivateEquipDescriptorLeaf {
    ZORVAN_CLASS(WeaponDescriptorLeaf, CultivateEquipDescriptorLeaf)
public:
    void FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillMainAttribute(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

/// Adds an armor's potential and what its suite gives.
class ArmorDescriptorLeaf : public CultivateEquipDescriptorLeaf {
    ZORVAN_CLASS(ArmorDescriptorLeaf, CultivateEquipDescriptorLeaf)
public:
    void FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillSuite(CultivateItemWidgetStream* stream, FProbe* probe);

protected:
    void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

/// Describes a stack of a material.
class CultivateCraftDescriptorLeaf : public CultivateItemDescriptorLeaf {
    ZORVAN_CLASS(CultivateCraftDescriptorLeaf, CultivateItemDescriptorLeaf)
public:
    static void FillDefine(CultivateItemWidgetStream* stream, const FCultivateCraftDefine* define, int stack,
                           FProbe* probe);

protected:
    void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

/// Describes a class of items, without an instance.
class CultivateItemSourceDescriptorLeaf : public CultivateItemDescriptorBase {
    ZORVAN_CLASS(CultivateItemSourceDescriptorLeaf, CultivateItemDescriptorBase)
};

/// Describes an amount of a material for which there is no item: a price, a reward.
class CultivateCraftSourceDescriptorLeaf : public CultivateItemSourceDescriptorLeaf {
    ZORVAN_CLASS(CultivateCraftSourceDescriptorLeaf, CultivateItemSourceDescriptorLeaf)
public:
    void SetCraftClass(CultivateCraftChunk* value);
    int stackValue = 0;

protected:
    void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) override;

private:
    const FCultivateCraftDefine* defineData = nullptr;
};

} // namespace Zorvan::Game
