/*
 * Turns an item's description into callbacks, in the order of its lines, and chooses the title to
 * display.
 */
#include "earlier/screens/battle/ItemLines.h"

#include "earlier/items/DescriptionStream.h"
#include "earlier/items/Item.h"

namespace Zorvan::Game::Earlier {

void ForEachItemLine(Item& item, const std::function<void(const PropertyText&)>& onLine,
                     const std::function<void()>& onLevelUp) {
    for (const PropertyText& line : item.GetDesciptionStream()) {
        // The mark is recognized by its text alone. It is tested before IsEmpty and isn't passed
        // to onLine.
        if (line.text == PropertyText::levelUpMark.text)
            onLevelUp();
        else if (!line.IsEmpty())
            onLine(line);
    }
}

std::string GetShownTitle(const Item& item) {
    const std::string& title = item.GetTitle().GetText();
    return title.empty() ? std::string(item.GetNode().name) : title;
}

} // namespace Zorvan::Game::Earlier
