/*
 * Resolves two pieces of display data for item widgets, a hero's portrait and the names of a
 * level, without keeping any state.
 */
#include "game/screens/wares/WareLook.h"

#include "engine/render/Sprite.h"
#include "framework/basics/NumberExtention.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"

namespace Zorvan::Game {

Sprite* WareLook::FindSmallHead(const HeroPawnChunk* heroClass) {
    return heroClass ? heroClass->_heroSource->GetDescription()->_smallHeadPicture.Get() : nullptr;
}

// An index outside its list gives an empty text instead of failing. With three main levels, level
// 3 fills the first placeholder with nothing, while a valid sub-level still appears.
void WareLook::ShowLevel(CultureTextWidget& line, const WareLevelNameDefinition& names, int level, int subLevel) {
    auto nameOf = [](const std::vector<WareLevelName>& list, int index) {
        return NumberExtention::IsValidIndex(index, list) ? list[static_cast<std::size_t>(index)].name.GetText() : "";
    };
    line.Fill(nameOf(names.levels, level), nameOf(names.subLevels, subLevel));
}

} // namespace Zorvan::Game
