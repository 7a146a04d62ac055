#pragma once

#include <map>

#include "engine/core/Math.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

enum class EElemental;
enum class ETeamCategory;

/// The colours in which items, attributes and things to use are described.
class PropertyTextColorDefineAsset : public DataAsset {
    ZORVAN_CLASS(PropertyTextColorDefineAsset, DataAsset)
public:
    void DataLoaded() override;

    /// The common colour for an element that has none, and for all until the data is loaded.
    Color GetColor(EElemental elemental) const;
    /// Harm for what is hostile, danger when it is elite too, and benefit for all else.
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
