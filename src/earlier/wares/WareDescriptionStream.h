#pragma once

#include "earlier/items/DescriptionStream.h"

namespace Zorvan::Game::Earlier {

/// Collects the lines that describe a ware. Each list is one block on the screen.
class WareDescriptionStream : public DescriptionStreamBase {
public:
    using Lines = std::vector<PropertyText>;

    Lines mainProperties, subProperties, hyperProperties;
    std::vector<SuitePropertyText> suiteProperties;
    Lines wareProperties;
    Ptr<Ware> ware;
    /// If true, the description of armor marks those bonuses of the set for which the owner wears enough pieces.
    bool showSuiteCount = false;

    /// Removes all lines and keywords.
    void Reset();
    /// Appends a line of text to one of the lists. Each [keyword] in the text is replaced by its underlined title.
    void Add(Lines& list, const std::string& text, ItemQuality quality) { Add(list, {FillKeywords(text), quality}); }
    /// Appends a line to one of the lists. Does nothing if the line is empty.
    static void Add(Lines& list, PropertyText line);
    void AddSuitePropertyText(std::string text, int count, ItemQuality quality);
};

} // namespace Zorvan::Game::Earlier
