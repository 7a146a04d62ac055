#pragma once

#include <optional>

#include "earlier/affixes/Affix.h"
#include "earlier/bodies/CharacterStateChange.h"

namespace Zorvan::Game::Earlier {

/// Scales the property affix of its item by the owner's health, mana or stones, or by the size of a change to them.
class ValueChangeAffix : public FunctionAffix {
    ZORVAN_CLASS(ValueChangeAffix, FunctionAffix)
public:
    enum class ValueType {
        changeValue = 0,
        changePerecnt = 1,
        healthValue = 2,
        healthPercent = 3,
        manaValue = 4,
        manaPercent = 5,
        stoneValue = 6
    };

    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override { Detach(parent); }
    void Refresh() override;

    /// Takes the change that a CharacterStateListener has heard of, and refreshes.
    void SetValue(PercentInt value);
    void ReceiveState(CharacterStateChange change) { Refresh(); }

private:
    ValueType _type = ValueType::changeValue;
    float _scale = 100;
    bool _listenStateChange = false; ///< Refreshes whenever the owner's health, mana or energy changes.
    PercentInt changeValue;

    /// Returns the affix that it attaches: none when its item has a spell, which applies the affix itself.
    PropertyAffix* GetAttachedAffix() const;
    std::optional<float> FindScale() const;
};

} // namespace Zorvan::Game::Earlier
