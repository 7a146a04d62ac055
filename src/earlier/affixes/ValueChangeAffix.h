#pragma once

#include <optional>

#include "earlier/affixes/Affix.h"
#include "earlier/bodies/CharacterStateChange.h"

namespace Zorvan::Game::Earlier {

/// Changes the strength of its item's property affix. The strength depends on the owner's current health, mana or
/// stones, or on the latest change of the owner's health or mana.
class ValueChangeAffix : public FunctionAffix {
    ZORVAN_CLASS(ValueChangeAffix, FunctionAffix)
public:
    /// Names a value of the owner, such as the current health. The strength of the property affix depends on this
    /// value.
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

    /// Stores how much health or mana the owner has just gained or lost, and updates the affix. Called by
    /// CharacterStateListener.
    void SetValue(PercentInt value);
    void ReceiveState(CharacterStateChange change) { Refresh(); }

private:
    ValueType _type = ValueType::changeValue;
    float _scale = 100;
    /// If true, the affix is updated whenever the owner's health, mana or energy changes.
    bool _listenStateChange = false;
    PercentInt changeValue;

    /// Returns the item's property affix. Returns null if the item has a spell, because the spell then applies the
    /// affix.
    PropertyAffix* GetAttachedAffix() const;
    std::optional<float> FindScale() const;
};

} // namespace Zorvan::Game::Earlier
