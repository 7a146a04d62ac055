#pragma once

#include <string>

#include "engine/core/Math.h"
#include "game/damage/Elemental.h"

namespace Zorvan::Game {

class PropertyTextColorDefineAsset;

/// Converts numbers to texts for descriptions. The texts have the color that the game uses for properties.
namespace ValueTexts {

/// Returns a fraction as a percentage, such as "12.5%".
std::string Share(float fraction);
/// Returns a rounded value, such as "13".
std::string Whole(float value);
/// Returns a value with up to one decimal, such as "12.5".
std::string Number(float value);

/// Returns a text color of the game. `role` selects it, for example &PropertyTextColorDefineAsset::GetHarm. Returns
/// white while there is no game.
Color ColorOf(Color (PropertyTextColorDefineAsset::*role)() const);
/// Returns the text color of an element.
Color ColorOf(EElemental elemental);

} // namespace ValueTexts

} // namespace Zorvan::Game
