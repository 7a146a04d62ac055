/*
 * Builds a modifier board together with its description stream, and finds an object's board by
 * casting the object to the board interface.
 */
#include "game/stats/ModifierBoard.h"

#include "game/items/descriptions/ItemWidgetStream.h"

namespace Zorvan::Game {

ModifierBoardLeaf::ModifierBoardLeaf() : boardDescribeSerializer(New<HeroItemWidgetStream>()) {}

ModifierBoardLeaf* IModifierBoardProperty::GetBoard(Object* part) {
    const auto* property = Cast<IModifierBoardProperty>(part);
    return property ? property->GetModifierBoard() : nullptr;
}

} // namespace Zorvan::Game
