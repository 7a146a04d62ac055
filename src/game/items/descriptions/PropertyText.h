#pragma once

#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "framework/texts/StringTableList.h"
#include "game/items/ItemQuality.h"
#include "tree/base/SerializableDictionary.h"

namespace Zorvan::Game {

/// A line of a description. Its quality determines its color.
struct PropertyText {
    std::string text;
    ItemQuality quality = ItemQuality::Normal;
    /// A separator in a list of lines. The lines after it belong to the next level. Nothing uses it at present.
    static const PropertyText levelUpMark;

    bool IsEmpty() const { return text.empty(); }
    void Clear() { *this = {}; }
    bool operator==(const PropertyText&) const = default;
};

/// A line that describes the effect of a suite on a hero who wears `count` of its pieces.
struct SuitePropertyText {
    std::string text;
    int count = 0;
    ItemQuality quality = ItemQuality::Normal;
};

/// A text that is ready to be displayed, with its color.
struct FColorText {
    std::string text;
    Color color;
};

/// A text with a color. It is identified by its key.
struct ColorKeyCultureText {
    std::string key;
    CultureText value, detail;
    Color color;

    /// Returns the color without its transparency.
    Color GetTextColor() const { return color.WithAlpha(1); }
    static void Describe(RecordBuilder<ColorKeyCultureText>& record);
};

/// The texts and colors of the tags that name categories of items.
class ColorPropertyTextList : public Asset {
    ZORVAN_CLASS(ColorPropertyTextList, Asset)
public:
    std::vector<ColorKeyCultureText> texts;
    Ptr<StringTableList> stringTables;
};

/// The names of properties, and the colors of their values.
class PropertyTextList : public Asset {
    ZORVAN_CLASS(PropertyTextList, Asset)
public:
    std::vector<SerializablePair<std::string, CultureText>> texts;
    CultureText colonFormat;
    Ptr<StringTableList> stringTables;
    /// The colors for values. attributeColor is for items that the player owns, and sourceAttributeColor for classes of
    /// items.
    Color attributeColor = Color{1, 1, 1, 1}, sourceAttributeColor = Color{1, 1, 1, 1};
};

} // namespace Zorvan::Game
