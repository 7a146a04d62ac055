#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"

namespace Zorvan::Game::Earlier {

class SuiteSource;

/// Names one of the bonuses of a set.
struct SuiteLegendrySourceTarget {
    Ptr<SuiteSource> suiteSource;
    int affixIndex = 0;

    bool IsVaild() const { return static_cast<bool>(suiteSource); }
    /// Returns the kind of item that gives the bonus, or null.
    ItemSource* GetLegendrySource() const;

    static void Describe(RecordBuilder<SuiteLegendrySourceTarget>& record);
};

/// Lets its item's description show the numbers of another spell.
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
