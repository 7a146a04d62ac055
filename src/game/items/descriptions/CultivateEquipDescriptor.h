#pragma once

#include <string>

#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/ItemWidgetStream.h"

namespace Zorvan::Game {

class CultivateEquipLeaf;
class EquipAttributeLeaf;

/// Describes a weapon or a piece of armor that the player owns: who wears it, its levels, its attributes, and whether
/// it is new or locked.
class CultivateEquipDescriptorLeaf : public CultivateItemDescriptorLeaf {
    ZORVAN_CLASS(CultivateEquipDescriptorLeaf, CultivateItemDescriptorLeaf)
public:
    // Each of these fills one part of the description.
    virtual void FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe);
    virtual void FillProperty(CultivateItemWidgetStream* stream, FProbe* probe);
    virtual void FillMainAttribute(CultivateItemWidgetStream* stream, FProbe* probe);
    virtual void FillSubAttributes(CultivateItemWidgetStream* stream, FProbe* probe);
    void FillHolder(CultivateItemWidgetStream* stream, FProbe* probe);
    /// Fills in the main attribute, and then the others.
    void FillAttribute(CultivateItemWidgetStream* stream, FProbe* probe);
    /// Returns the format filled with the attribute's title as {0} and its value as {1}. Empty for null.
    static std::string GetAttributeValueText(EquipAttributeLeaf* attribute, const CultureText& format);
    CultivateEquipLeaf* GetEquip() const;

protected:
    void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

/// Describes a weapon: it adds the career, and shows the main attribute as a bare number.
class WeaponDescriptorLeaf : public CultivateEquipDescriptorLeaf {
    ZORVAN_CLASS(WeaponDescriptorLeaf, CultivateEquipDescriptorLeaf)
public:
    void FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillMainAttribute(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

/// Describes a piece of armor: it adds the potential, and what the suite gives.
class ArmorDescriptorLeaf : public CultivateEquipDescriptorLeaf {
    ZORVAN_CLASS(ArmorDescriptorLeaf, CultivateEquipDescriptorLeaf)
public:
    void FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillSuite(CultivateItemWidgetStream* stream, FProbe* probe);

protected:
    void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

} // namespace Zorvan::Game
