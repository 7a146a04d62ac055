#pragma once

#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "framework/texts/StringTableList.h"
#include "game/items/ItemQuality.h"
#include "tree/base/ScriptLibraries.h"

namespace Zorvan::Game {

/// One line of a description. Screens colour it by its quality.
struct PropertyText {
    std::string text;
    ItemQuality quality = ItemQuality::Normal;

    bool IsEmpty() const { return text.empty(); }
    void Clear() { *this = {}; }
    bool operator==(const PropertyText&) const = default;
    /// Stands in a list of lines where the lines of the next level begin.
    static const PropertyText levelUpMark;
};

/// What a suite gives to whoever wears `count` of its pieces.
struct SuitePropertyText {
    std::string text;
    int count = 0;
    ItemQuality quality = ItemQuality::Normal;
};

/// A finished text with its colour.
struct FColorText {
    std::string text;
    Color color;
};

/// A coloured text that is found by a key.
struct ColorKeyCultureText {
    /// The colour, opaque.
    Color GetTextColor() const { return color.WithAlpha(1); }

    std::string key;
    CultureText value, detail;
    Color color;
    static void Describe(RecordBuilder<ColorKeyCultureText>& record);
};

/// The texts of category tags.
class ColorPropertyTextList : public Asset {
    ZORVAN_CLASS(ColorPropertyTextList, Asset)
public:
    std::vector<ColorKeyCultureText> texts;
    Ptr<StringTableList> stringTables;
};

/// The names of properties, with the colours of their values on items and on templates.
class PropertyTextList : public Asset {
    ZORVAN_CLASS(PropertyTextList, Asset)
public:
    std::vector<SerializablePair<std::string, CultureText>> texts;
    CultureText colonFormat;
    Ptr<StringTableList> stringTables;
    Color attributeColor = Color{1, 1, 1, 1}, sourceAttributeColor = Color{1, 1, 1, 1};
};

} // namespace Zorvan::Game
