#pragma once

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// A bundle of spells and affixes that are attached together: those that content lists, and the affixes on its own
/// node.
class CompositeAffix : public Affix {
    ZORVAN_CLASS(CompositeAffix, Affix)
public:
    /// The affixes in use, which Init gathers.
    std::vector<Ptr<PropertyAffix>> propertyAffixes;
    std::vector<Ptr<FunctionAffix>> functionAffixes;

    void Init() override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    /// What its spells have done stays.
    void DetachAll() override;
    /// Enters its affixes into the parent's list of affixes.
    void HandleAffixes();

    // The first property affix answers for all, and all take what is set.

    int GetStack() const override;
    void SetStack(int value) override;
    float GetScale() const override;
    void SetScale(float value) override;
    std::string GetValueText() const;
    /// The property affix whose key is the name answers.
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    std::vector<Ptr<Spell>> _spells;
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
    std::vector<Ptr<FunctionAffix>> _functionAffixes;
    std::vector<Ptr<Spell>> localSpells;

    PropertyAffix* GetFirst() const;
    /// Returns the property affixes, then the function affixes.
    std::vector<Ptr<Affix>> GetAffixes() const;
};

} // namespace Zorvan::Game::Earlier
