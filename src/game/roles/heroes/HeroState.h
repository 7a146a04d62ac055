#pragma once

#include "game/roles/RoleState.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// The health and mana of the hero. The highest values of both follow the hero's battle attributes.
class HeroRoleStateLeaf : public BattleRoleStateLeaf {
    ZORVAN_CLASS(HeroRoleStateLeaf, BattleRoleStateLeaf)
public:
    /// What the hero lacked when the run was saved: the value minus its maximum.
    float healthDelta = 0, manaDelta = 0;

    void Construct() override;
    /// Fills health and mana. In a run that was resumed, they lack what they lacked when it was saved.
    void Fill() override;

    // Each of these returns the change that was really made, since health and mana stay between 0 and their maximum. A
    // fraction is one of the maximum.
    float AddHealth(float value) override;
    virtual float AddHealthFraction(float fraction);
    float AddMana(float value);
    virtual float AddManaFraction(float fraction);

    // When a maximum has got a new attribute, these raise the present value by as much.
    void RefreshHealth(AttributeLeaf* attribute, FProbe* probe);
    void RefreshMana(AttributeLeaf* attribute, FProbe* probe);

    float GetHealth() const override { return healthValue; }
    float GetHealthMax() const override { return healthMaxAttributeLeaf->GetValue(); }
    bool IsHealthFull() const override;
    float GetMana() const { return manaValue; }
    float GetManaMax() const { return manaMaxAttributeLeaf->GetValue(); }

private:
    float healthValue = 0;
    AccumulateExpressLeaf* healthMaxAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);
    float manaValue = 0;
    AccumulateExpressLeaf* manaMaxAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);
};

} // namespace Zorvan::Game
