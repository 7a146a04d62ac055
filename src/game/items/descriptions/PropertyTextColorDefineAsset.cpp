/*
 * Picks text colors by element or team, using a table of elements that DataLoaded builds, so a
 * lookup before that returns the common color.
 */
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"
#include "game/damage/Elemental.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(PropertyTextColorDefineAsset, _common, _suite, _physical, _magical, _metal, _electric, _flower, _wind,
              _poison, _ice, _fire, _earth, benefit, harm, danger);

void PropertyTextColorDefineAsset::DataLoaded() {
    DataAsset::DataLoaded();
    using enum EElemental;
    // The table holds copies, so a later change to a color field has no effect on lookups until
    // DataLoaded runs again.
    elementalDict = {{Metal, _metal},   {Electric, _electric}, {Flower, _flower}, {Wind, _wind},
                     {Poison, _poison}, {Ice, _ice},           {Fire, _fire},     {Earth, _earth}};
}

Color PropertyTextColorDefineAsset::GetColor(EElemental elemental) const {
    const auto found = elementalDict.find(elemental);
    return found == elementalDict.end() ? _common : found->second;
}

Color PropertyTextColorDefineAsset::GetColor(ETeamCategory team, bool elite) const {
    if (team != ETeamCategory::Hostile) return benefit;
    return elite ? danger : harm;
}

} // namespace Zorvan::Game
