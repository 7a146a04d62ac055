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

/// What tiles, details and dialogs all show of an item.
namespace WareLook {

/// The head that marks what a hero wears; none without a hero.
Sprite* FindSmallHead(const HeroPawnChunk* heroClass);
/// Fills the line's text with the names of a main and a sub level.
void ShowLevel(Runtime::CultureTextWidget& line, const WareLevelNameDefinition& names, int level, int subLevel);

} // namespace WareLook

} // namespace Zorvan::Game
