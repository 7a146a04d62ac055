#pragma once

#include "tree/spell/Cost.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class HeroBranch;

/// The mana that the hero must pay to use a skill. For other roles, CanUse returns false.
class ManaCostLeaf : public CostLeaf {
    ZORVAN_CLASS(ManaCostLeaf, CostLeaf)
public:
    bool CanUse(FProbe* probe = nullptr) override;
    void Cost(FProbe* probe) override;

    float GetPrice() const { return priceAttributeLeaf->GetValue(); }
    /// Returns the price before runes change it.
    float GetInitPrice() const { return priceAttributeLeaf->GetInitial(); }
    void SetInitPrice(float value) { priceAttributeLeaf->SetInitial(value); }
    /// Returns the hero to whom the skill belongs, or null if it belongs to another role.
    HeroBranch* GetHero() const;

private:
    AccumulateExpressLeaf* priceAttributeLeaf = New<AccumulateExpressLeaf>();
};

} // namespace Zorvan::Game
