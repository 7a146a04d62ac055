#pragma once

#include <string>

#include "engine/core/Math.h"
#include "game/damage/Elemental.h"

namespace Zorvan::Game {

class PropertyTextColorDefineAsset;

/// Numbers as descriptions show them, rounded and coloured.
namespace ValueTexts {

/// In the colour of properties: "12.5%", "13" and "12.5".
std::string Share(float fraction);
std::string Whole(float value);
std::string Number(float value);

/// A colour of the game's text colours, such as &PropertyTextColorDefineAsset::GetHarm; white while there is no game.
Color ColorOf(Color (PropertyTextColorDefineAsset::*role)() const);
Color ColorOf(EElemental elemental);

} // namespace ValueTexts

} // namespace Zorvan::Game
