#pragma once

namespace Zorvan {
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {
class CultureTextWidget;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class HeroPawnChunk;
class WareLevelNameDefinition;

/// These functions show what tiles, details and dialogs have in common.
namespace WareLook {

/// Returns the small picture that marks what a hero wears, or null for no hero.
Sprite* FindSmallHead(const HeroPawnChunk* heroClass);
/// Fills the placeholders of a text with the names of a main level and a sub level.
void ShowLevel(Runtime::CultureTextWidget& line, const WareLevelNameDefinition& names, int level, int subLevel);

} // namespace WareLook

} // namespace Zorvan::Game
