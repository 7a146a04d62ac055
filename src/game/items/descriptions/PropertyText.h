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

/// One line of a description, which screens color by its quality.
struct PropertyText {
    std::string text;
    ItemQuality quality = ItemQuality::Normal;
    /// Marks the place in a list of lines at which the lines of the next level begin.
    static const PropertyText levelUpMark;

    bool IsEmpty() const { return text.empty(); }
    void Clear() { *this = {}; }
    bool operator==(const PropertyText&) const = default;
};

/// A line that tells what a suite gives to a hero who wears `count` of its pieces.
struct SuitePropertyText {
    std::string text;
    int count = 0;
    ItemQuality quality = ItemQuality::Normal;
};

/// A finished text with its color.
struct FColorText {
    std::string text;
    Color color;
};

/// A text with a color, which is found by its key.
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
    /// The colors of values on an item that the player owns, and on a class of items.
    Color attributeColor = Color{1, 1, 1, 1}, sourceAttributeColor = Color{1, 1, 1, 1};
};

} // namespace Zorvan::Game
