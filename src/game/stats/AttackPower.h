#pragma once

#include "game/stats/AttributeSource.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

/// Base class for operands that make a hit stronger, for example with each stack of a buff. Each operand has a power,
/// which runes can raise. The operand's value is this power times a count, such as the number of stacks. GetValue
/// expects the damage record of the hit as its probe, and returns 0 for any other probe.
class AttackPowerLeaf : public CommonFormulaLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(AttackPowerLeaf, CommonFormulaLeaf)
public:
    /// If `formula` is the attack formula of a hero, adds this operand to the formula's power attribute. Ignores all
    /// other formulas.
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    float GetPower() const { return powerAttributeLeaf->GetValue(); }
    /// Returns the power before runes raise it.
    float GetInitPower() const { return powerAttributeLeaf->GetInitial(); }

protected:
    AccumulateExpressLeaf* powerAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Returns the ammo that made the hit. `probe` is the damage record of the hit. Returns null if the ammo is not a T.
template<class T> T* HittingAmmoOf(FProbe* probe) {
    const FProbe* hit = probe ? probe->GetParent() : nullptr;
    return hit ? Cast<T>(hit->GetObject()) : nullptr;
}

/// Returns the symbol that a rune's modifier must have to raise the power of an AttackPowerLeaf. This is the symbol of
/// `attribute`, or "attackPower" if `attribute` is null.
std::string AttackPowerSymbolOf(const BattleAttributeSourceAsset* attribute);
/// Returns the power as text for the properties "attack" and "attackPower", and NoProperty for all others.
std::string DescribeAttackPower(float power, const std::string& propertyName);

} // namespace Zorvan::Game
