#pragma once

namespace Zorvan {
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {
class CultureTextWidget;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class CultivateItemWidgetStream;
class HeroPawnChunk;
class WareLevelNameDefinition;

/// What tiles, details and dialogs all show of an item.
namespace WareLook {

/// The head that marks what a hero wears; none without a hero.
Sprite* FindSmallHead(const HeroPawnChunk* heroClass);
/// Fills the line's text with the names of the item's main and sub level.
void ShowLevel(Runtime::CultureTextWidget& line, const WareLevelNameDefinition& names,
               const CultivateItemWidgetStream& item);

} // namespace WareLook

} // namespace Zorvan::Game
