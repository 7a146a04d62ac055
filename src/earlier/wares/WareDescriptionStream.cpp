/*
 * Empties and fills the lists of lines that describe a ware.
 */
#include "earlier/wares/WareDescriptionStream.h"

namespace Zorvan::Game::Earlier {

// Leaves `ware` and `showSuiteCount` as they are, so these settings survive when the stream is
// filled again.
void WareDescriptionStream::Reset() {
    for (Lines* list : {&mainProperties, &subProperties, &hyperProperties, &wareProperties}) list->clear();
    suiteProperties.clear();
    keywords.clear();
}

void WareDescriptionStream::Add(Lines& list, PropertyText line) {
    if (!line.IsEmpty()) list.push_back(std::move(line));
}

void WareDescriptionStream::AddSuitePropertyText(std::string text, int count, ItemQuality quality) {
    suiteProperties.push_back({std::move(text), count, quality});
}

} // namespace Zorvan::Game::Earlier
