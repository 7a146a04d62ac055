#pragma once

#include <string>

#include "engine/core/Math.h"
#include "game/damage/Elemental.h"

namespace Zorvan::Game {

class PropertyTextColorDefineAsset;

/// Writes the numbers of descriptions, in the color that the game gives to properties.
namespace ValueTexts {

/// Returns a fraction as a percentage, such as "12.5%".
std::string Share(float fraction);
/// Returns a rounded value, such as "13".
std::string Whole(float value);
/// Returns a value with up to one decimal, such as "12.5".
std::string Number(float value);

/// Returns one of the game's text colors, such as that of &PropertyTextColorDefineAsset::GetHarm. Returns white while
/// there is no game.
Color ColorOf(Color (PropertyTextColorDefineAsset::*role)() const);
/// Returns the text color of an element.
Color ColorOf(EElemental elemental);

} // namespace ValueTexts

} // namespace Zorvan::Game
