#pragma once

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// Several affixes and spells that are attached to a skill together: those that are listed in content, and the affixes
/// on the same node.
class CompositeAffix : public Affix {
    ZORVAN_CLASS(CompositeAffix, Affix)
public:
    /// All property affixes of this composite: those listed in content, and those on this node. Empty until Init.
    std::vector<Ptr<PropertyAffix>> propertyAffixes;
    /// All function affixes of this composite: those listed in content, and those on this node. Empty until Init.
    std::vector<Ptr<FunctionAffix>> functionAffixes;

    void Init() override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    /// Detaches all affixes. Does not end the spells of this composite, so the effects of the spells remain.
    void DetachAll() override;
    /// Adds all affixes to the parent skill's AffixHandler.
    void HandleAffixes();

    // The getters return the values of the first property affix. The setters change all property affixes.

    int GetStack() const override;
    void SetStack(int value) override;
    float GetScale() const override;
    void SetScale(float value) override;
    /// Returns the value of the first property affix as text. Nothing calls this function.
    std::string GetValueText() const;
    /// Returns the text of the property affix whose key equals the given name.
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    std::vector<Ptr<Spell>> _spells;
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
    std::vector<Ptr<FunctionAffix>> _functionAffixes;
    std::vector<Ptr<Spell>> localSpells;

    PropertyAffix* GetFirst() const;
    /// Returns all affixes of this composite, the property affixes first.
    std::vector<Ptr<Affix>> GetAffixes() const;
};

} // namespace Zorvan::Game::Earlier
