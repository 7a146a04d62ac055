#pragma once

#include "earlier/triggers/CharacterPercentCompare.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

class ValueChangeAffix;

/// Watches its owner's health and mana. It casts while its test holds, or keeps its skill's affix attached for that
/// long; with the condition "cost" it casts whenever the losses add up to more than the threshold.
class CharacterStateListener : public ConditionCaster {
    ZORVAN_CLASS(CharacterStateListener, ConditionCaster)
public:
    void Init() override;
    /// Also judges the present state.
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    AimType GetAimType() const override { return _aim; }
    void SetAimType(AimType value) override { _aim = value; }
    using ConditionCaster::Cast;
    void Cast(bool use) override;

    void ReceiveState(CharacterStateChange state);
    /// Returns whether it tests the change instead of the gauge.
    bool IsCompareChange() const { return IsCost() || valueChangeAffix; }

private:
    CharacterPercentCompare _stateCompare;
    AimType _aim = AimType::skill;
    bool _useDefect = false; ///< Withdraws the spell instead of casting it.
    Ptr<ValueChangeAffix> valueChangeAffix;
    int totalChange = 0; ///< The losses that no cast has used up.

    bool IsCost() const { return _stateCompare.condition == ValueCompareCondition::cost; }
    Affix* GetAffix() const;
    void CountLoss(PercentInt change);
};

} // namespace Zorvan::Game::Earlier
