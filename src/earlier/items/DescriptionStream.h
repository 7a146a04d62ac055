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

/// The base of classes that build the description of an item or a ware. Replaces keywords in the texts and remembers
/// which ones it has found.
class DescriptionStreamBase {
public:
    std::set<std::string> keywords; ///< The keywords that FillKeywords has found in the texts.

    /// Returns the text, in which each [keyword] is replaced by the keyword's underlined title. Returns an empty text
    /// if no keywords are loaded.
    std::string FillKeywords(const std::string& text);
    /// Returns the keywords that the home scene or the dungeon scene has loaded. Returns null in other scenes.
    static const ItemKeywordDictionary* GetItemKeywordDictionary();
};

/// The lines of an item's description. The class also holds the ware and the promotion rank for which the lines are
/// written.
class DescriptionStream : public DescriptionStreamBase {
public:
    std::vector<PropertyText> properties;
    Ptr<Item> item; ///< Written, but never read.
    Ptr<Ware> ware;
    Ptr<LegendrySource> legendrySource;

    /// Returns the promotion rank whose values the description shows. It is at least 1.
    int GetPromo() const { return std::max(_promo, 1); }
    void SetPromo(int value) { _promo = value; }
    /// Returns the promoChannel of legendrySource. If this channel has no ranks, returns the promoChannel of the ware's
    /// source. Returns null if neither channel has ranks.
    const PromoChannelData* GetPromoChannelData() const;

    /// Replaces the keywords in the text by their titles, and appends the text as a new line.
    void Add(const std::string& text, ItemQuality quality) { Add({FillKeywords(text), quality}); }
    /// Appends a line. Does nothing if the line is empty.
    void Add(PropertyText line);
    /// Removes all lines and keywords.
    void Reset();

    auto begin() const { return properties.begin(); }
    auto end() const { return properties.end(); }

private:
    int _promo = 0;
};

} // namespace Zorvan::Game::Earlier
