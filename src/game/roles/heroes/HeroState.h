#pragma once

#include "game/roles/RoleState.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// The health and mana of the hero. Their maxima follow the hero's battle attributes.
class HeroRoleStateLeaf : public BattleRoleStateLeaf {
    ZORVAN_CLASS(HeroRoleStateLeaf, BattleRoleStateLeaf)
public:
    void Construct() override;
    /// Full, but for what a saved run lacked.
    void Fill() override;

    // Each stays between 0 and the maximum and gives the change that was really made. Fractions are of the maximum.
    float AddHealth(float value) override;
    virtual float AddHealthFraction(float fraction);
    float AddMana(float value);
    virtual float AddManaFraction(float fraction);

    /// A maximum has got a new attribute: the present value rises by as much.
    void RefreshHealth(AttributeLeaf* attribute, FProbe* probe);
    void RefreshMana(AttributeLeaf* attribute, FProbe* probe);

    float GetHealth() const override { return healthValue; }
    float GetHealthMax() const override { return healthMaxAttributeLeaf->GetValue(); }
    bool IsHealthFull() const override;
    float GetMana() const { return manaValue; }
    float GetManaMax() const { return manaMaxAttributeLeaf->GetValue(); }

    /// The value less its maximum, as a saved run holds it.
    float healthDelta = 0;
    float manaDelta = 0;

private:
    float healthValue = 0;
    AccumulateExpressLeaf* healthMaxAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);
    float manaValue = 0;
    AccumulateExpressLeaf* manaMaxAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);
};

} // namespace Zorvan::Game
