#pragma once

#include "game/roles/RoleState.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// The health and mana of the hero. Their maximum values follow the hero's battle attributes.
class HeroRoleStateLeaf : public BattleRoleStateLeaf {
    ZORVAN_CLASS(HeroRoleStateLeaf, BattleRoleStateLeaf)
public:
    /// The health and mana with which a resumed run begins, each minus its maximum: -5 means that 5 points are missing.
    float healthDelta = 0, manaDelta = 0;

    void Construct() override;
    /// Sets health and mana to their maximum. In a resumed run, subtracts what was missing when the run was saved.
    void Fill() override;

    // These functions keep health and mana between 0 and their maximum, and return the change that was made.
    // AddHealthFraction and AddManaFraction take a fraction of the maximum: 0.5 adds half of it.
    float AddHealth(float value) override;
    virtual float AddHealthFraction(float fraction);
    float AddMana(float value);
    virtual float AddManaFraction(float fraction);

    // Called after `attribute` has changed the maximum health or mana. These functions change the current health or
    // mana by the same value, but never take the last point of health. They do nothing if `probe` is the context from
    // GetSkipRefreshContext.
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
