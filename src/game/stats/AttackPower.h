#pragma once

#include "game/stats/AttributeSource.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

/// The base of those operands of an attack formula that make a hit stronger, the more there is of something: stacks of
/// a buff, targets that the bullet has gone through. The power counts once for each thing that the hit can count, and
/// runes can raise it under the symbol of the operand. The probe is the damage record of the hit. With any other probe
/// the value is 0.
class AttackPowerLeaf : public CommonFormulaLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(AttackPowerLeaf, CommonFormulaLeaf)
public:
    /// Adds the operand to the wand power or the magic power of a hero's attack formula. Ignores all other formulas.
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    float GetPower() const { return powerAttributeLeaf->GetValue(); }
    /// Returns the power before runes raise it.
    float GetInitPower() const { return powerAttributeLeaf->GetInitial(); }

protected:
    AccumulateExpressLeaf* powerAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Returns the ammo whose hit a damage record describes, or null if it is of another class.
template<class T> T* HittingAmmoOf(FProbe* probe) {
    const FProbe* hit = probe ? probe->GetParent() : nullptr;
    return hit ? Cast<T>(hit->GetObject()) : nullptr;
}

/// Returns the symbol under which runes raise a power. The attribute may be null.
std::string AttackPowerSymbolOf(const BattleAttributeSourceAsset* attribute);
/// Describes a power where a text asks for {attack} or {attackPower}.
std::string DescribeAttackPower(float power, const std::string& propertyName);

} // namespace Zorvan::Game
