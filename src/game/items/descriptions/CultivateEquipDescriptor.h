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
    // Each of these functions writes one part of the description.
    virtual void FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe);
    virtual void FillProperty(CultivateItemWidgetStream* stream, FProbe* probe);
    virtual void FillMainAttribute(CultivateItemWidgetStream* stream, FProbe* probe);
    virtual void FillSubAttributes(CultivateItemWidgetStream* stream, FProbe* probe);
    void FillHolder(CultivateItemWidgetStream* stream, FProbe* probe);
    /// Adds the main attribute and then the other attributes.
    void FillAttribute(CultivateItemWidgetStream* stream, FProbe* probe);
    /// Returns the format with {0} replaced by the attribute's title and {1} by its value. Returns an empty text if
    /// `attribute` is null.
    static std::string GetAttributeValueText(EquipAttributeLeaf* attribute, const CultureText& format);
    CultivateEquipLeaf* GetEquip() const;

protected:
    void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

/// Writes the description of a weapon. Includes the weapon's career. The main attribute is written without its title.
class WeaponDescriptorLeaf : public CultivateEquipDescriptorLeaf {
    ZORVAN_CLASS(WeaponDescriptorLeaf, CultivateEquipDescriptorLeaf)
public:
    void FillEquipInfo(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillProperty(CultivateItemWidgetStream* stream, FProbe* probe) override;
    void FillMainAttribute(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

/// Writes the description of a piece of armor. Includes its potential and the effects of its suite.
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
