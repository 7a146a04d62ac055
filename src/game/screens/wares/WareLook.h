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

/// Functions that slots, details and dialogs for items have in common.
namespace WareLook {

/// Returns the small portrait that marks the equipment of a hero. Returns null if `heroClass` is null.
Sprite* FindSmallHead(const HeroPawnChunk* heroClass);
/// Replaces the placeholders of a text with the names of a main level and a sub-level.
void ShowLevel(Runtime::CultureTextWidget& line, const WareLevelNameDefinition& names, int level, int subLevel);

} // namespace WareLook

} // namespace Zorvan::Game
