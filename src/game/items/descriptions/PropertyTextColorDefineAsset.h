#pragma once

#include <map>

#include "engine/core/Math.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

enum class EElemental;
enum class ETeamCategory;

/// The colors for texts about items, attributes and interactors.
class PropertyTextColorDefineAsset : public DataAsset {
    ZORVAN_CLASS(PropertyTextColorDefineAsset, DataAsset)
public:
    void DataLoaded() override;

    /// Returns the color of an element, or the common color if the element has none.
    Color GetColor(EElemental elemental) const;
    /// Returns the color for a member of a team: `danger` for an elite enemy, `harm` for any other enemy, and `benefit`
    /// for all other teams.
    Color GetColor(ETeamCategory team, bool elite) const;

    Color GetCommon() const { return _common; }
    Color GetSuite() const { return _suite; }
    Color GetPhysical() const { return _physical; }
    Color GetMagical() const { return _magical; }
    Color GetBenefit() const { return benefit; }
    Color GetHarm() const { return harm; }
    Color GetDanger() const { return danger; }

private:
    Color _common, _suite, _physical, _magical;
    Color _metal, _electric, _flower, _wind, _poison, _ice, _fire, _earth;
    Color benefit, harm, danger;
    std::map<EElemental, Color> elementalDict;
};

} // namespace Zorvan::Game
