/*
 * Keeps current health and mana as plain numbers, while their maximums are expressions that read
 * the hero's battle attributes. Construct links those attributes, so it must run before Fill,
 * which reads the maximums.
 */
#include "game/roles/heroes/HeroState.h"

#include <algorithm>

#include "game/roles/heroes/Hero.h"
#include "game/stats/VesselBattle.h"
#include "tree/base/Percent.h"

namespace Zorvan::Game {

void HeroRoleStateLeaf::Construct() {
    BattleRoleStateLeaf::Construct();
    const VesselBattleLeaf* attributes = Cast<HeroBranch>(GetObject())->GetHero()->GetVesselBattle();
    healthMaxAttributeLeaf->AddAttribute(attributes->GetHealthMaxAttribute());
    manaMaxAttributeLeaf->AddAttribute(attributes->GetManaMaxAttribute());
}

void HeroRoleStateLeaf::Fill() {
    // With a maximum of 100 and a delta of -5, the run resumes with 95 health. A delta of 0 gives
    // full health.
    healthValue = GetHealthMax() + healthDelta;
    manaValue = GetManaMax() + manaDelta;
}

float HeroRoleStateLeaf::AddHealth(float value) { return Percent::AddValue(healthValue, value, GetHealthMax()); }
float HeroRoleStateLeaf::AddMana(float value) { return Percent::AddValue(manaValue, value, GetManaMax()); }

float HeroRoleStateLeaf::AddHealthFraction(float fraction) {
    return Percent::AddFraction(healthValue, fraction, GetHealthMax());
}

float HeroRoleStateLeaf::AddManaFraction(float fraction) {
    return Percent::AddFraction(manaValue, fraction, GetManaMax());
}

void HeroRoleStateLeaf::RefreshHealth(AttributeLeaf* attribute, FProbe* probe) {
    if (probe == GetSkipRefreshContext()) return;
    // The loss is limited to what leaves 1 point. With 10 health and a change of -30, the limit is
    // 1 - 10 = -9, so 1 remains. Below 1 health the limit is 0, and nothing is lost.
    AddHealth(std::max(attribute->GetValue(probe), std::min(1 - healthValue, 0.0f)));
}

void HeroRoleStateLeaf::RefreshMana(AttributeLeaf* attribute, FProbe* probe) {
    // Unlike health, mana has no last point to protect and may drop to 0.
    if (probe != GetSkipRefreshContext()) AddMana(attribute->GetValue(probe));
}

// Compares with a tolerance, because repeated additions of fractions can miss the maximum by a
// rounding error.
bool HeroRoleStateLeaf::IsHealthFull() const { return NumberExtention::NearlyEqual(healthValue, GetHealthMax()); }

} // namespace Zorvan::Game
