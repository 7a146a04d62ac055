#pragma once

#include <map>

#include "engine/core/Math.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

enum class EElemental;
enum class ETeamCategory;

/// Holds the colors in which the texts of items, attributes and interactors are written.
class PropertyTextColorDefineAsset : public DataAsset {
    ZORVAN_CLASS(PropertyTextColorDefineAsset, DataAsset)
public:
    void DataLoaded() override;

    /// Returns the color of an element. An element without a color has the common one.
    Color GetColor(EElemental elemental) const;
    /// Returns the color for something of the given team: that of harm for an enemy, that of danger for an elite
    /// enemy, and that of benefit for all others.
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
