#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"

namespace Zorvan::Game::Earlier {

class SuiteSource;

/// Selects one of the bonuses of an equipment set.
struct SuiteLegendrySourceTarget {
    Ptr<SuiteSource> suiteSource;
    int affixIndex = 0;

    bool IsVaild() const { return static_cast<bool>(suiteSource); }
    /// Returns the item that grants the selected bonus. Returns null if the equipment set has no bonus at affixIndex.
    ItemSource* GetLegendrySource() const;

    static void Describe(RecordBuilder<SuiteLegendrySourceTarget>& record);
};

/// Makes the description of its item show the values of another spell.
class PropertyDisplayAffix : public FunctionAffix {
    ZORVAN_CLASS(PropertyDisplayAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    SpellSourceTarget _displaySpell;
    SuiteLegendrySourceTarget _displaySuiteLegendry;
    Ptr<Spell> displayingSpell;
};

} // namespace Zorvan::Game::Earlier
