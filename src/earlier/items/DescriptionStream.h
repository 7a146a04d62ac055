#pragma once

#include <set>
#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "framework/texts/ItemKeywordTable.h"
#include "game/items/descriptions/PropertyText.h"

namespace Zorvan::Game::Earlier {

class LegendrySource;
class PromoChannelData;

/// What the descriptions of items and of wares share: they write out keywords, and note which ones they have met.
class DescriptionStreamBase {
public:
    std::set<std::string> keywords;

    /// Replaces each [keyword] by its underlined title. Without a dictionary the result is empty.
    std::string FillKeywords(const std::string& text);
    /// Returns the keywords of the canvas of home or dungeon, or null elsewhere.
    static const ItemKeywordDictionary* GetItemKeywordDictionary();
};

/// The lines that describe an item, and what the item's components must know to write their values.
class DescriptionStream : public DescriptionStreamBase {
public:
    std::vector<PropertyText> properties;
    Ptr<Item> item;
    Ptr<Ware> ware;
    Ptr<LegendrySource> legendrySource;

    /// Returns the promotion that is described, which is at least 1.
    int GetPromo() const { return std::max(_promo, 1); }
    void SetPromo(int value) { _promo = value; }
    /// Returns the ranks of the legendry, or else those of the ware, or null when neither has any.
    const PromoChannelData* GetPromoChannelData() const;

    /// Fills in the keywords and appends the line.
    void Add(const std::string& text, ItemQuality quality) { Add({FillKeywords(text), quality}); }
    /// An empty line is dropped.
    void Add(PropertyText line);
    /// Forgets the lines and the keywords.
    void Reset();

    auto begin() const { return properties.begin(); }
    auto end() const { return properties.end(); }

private:
    int _promo = 0;
};

} // namespace Zorvan::Game::Earlier
