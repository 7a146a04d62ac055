#pragma once

#include "earlier/triggers/CharacterPercentCompare.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

class ValueChangeAffix;

/// Casts its spell when the owner's health or mana changes and the new value meets a condition. If the skill has an
/// affix but no spell, attaches the affix while the condition is met. With the condition "cost", casts each time the
/// owner has lost more points than a threshold.
class CharacterStateListener : public ConditionCaster {
    ZORVAN_CLASS(CharacterStateListener, ConditionCaster)
public:
    void Init() override;
    /// Starts to listen to changes of the owner's health and mana. Also checks the condition immediately, without
    /// waiting for a change.
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    AimType GetAimType() const override { return _aim; }
    void SetAimType(AimType value) override { _aim = value; }
    using ConditionCaster::Cast;
    void Cast(bool use) override;

    /// Called when the health or mana of the owner has changed.
    void ReceiveState(CharacterStateChange state);
    /// Returns whether the condition is about the size of a change, and not about the current health or mana.
    bool IsCompareChange() const { return IsCost() || valueChangeAffix; }

private:
    CharacterPercentCompare _stateCompare;
    AimType _aim = AimType::skill;
    bool _useDefect = false; ///< If true, each cast ends the effect of the spell. If false, each cast plays the spell.
    Ptr<ValueChangeAffix> valueChangeAffix;
    int totalChange = 0; ///< The points of health or mana that the owner has lost since the last cast.

    bool IsCost() const { return _stateCompare.condition == ValueCompareCondition::cost; }
    Affix* GetAffix() const;
    void CountLoss(PercentInt change);
};

} // namespace Zorvan::Game::Earlier
