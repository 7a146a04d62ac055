#pragma once

#include "earlier/items/DescriptionStream.h"

namespace Zorvan::Game::Earlier {

/// Collects the lines that describe a ware, in the blocks in which screens show them.
class WareDescriptionStream : public DescriptionStreamBase {
public:
    using Lines = std::vector<PropertyText>;

    Lines mainProperties, subProperties, hyperProperties;
    std::vector<SuitePropertyText> suiteProperties;
    Lines wareProperties;
    Ptr<Ware> ware;
    bool showSuiteCount = false;

    /// Forgets the lines and the keywords.
    void Reset();
    /// Fills in the keywords and appends the line.
    void Add(Lines& list, const std::string& text, ItemQuality quality) { Add(list, {FillKeywords(text), quality}); }
    /// An empty line is dropped.
    static void Add(Lines& list, PropertyText line);
    void AddSuitePropertyText(std::string text, int count, ItemQuality quality);
};

} // namespace Zorvan::Game::Earlier
