#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"

namespace Zorvan::Game::Earlier {

class SuiteSource;

// The affixes that concern the hero as a whole, or only an item's description.

/// Gives one of the hero's groups more slots.
class SkillSpaceAffix : public FunctionAffix {
    ZORVAN_CLASS(SkillSpaceAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void DetachAll() override { SetExtraSpace(0); }
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    int _space = 1;
    SkillGroupId _group = SkillGroupId::mainSpell;

    void SetExtraSpace(int value);
};

/// Widens the attack of the hero's weapon for good: it then reaches from 1 to beyond its usual upper end.
class WeaponHighRandAffix : public FunctionAffix {
    ZORVAN_CLASS(WeaponHighRandAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    float _highScale = 100; ///< The percentage by which the upper end grows.
};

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
