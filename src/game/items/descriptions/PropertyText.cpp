/*
 * Registers the fields of the text types and defines the separator line.
 */
#include "game/items/descriptions/PropertyText.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(ColorKeyCultureText, key, value, detail, color);
ZORVAN_FIELDS(ColorPropertyTextList, texts, stringTables);
ZORVAN_FIELDS(PropertyTextList, texts, colonFormat, stringTables, attributeColor, sourceAttributeColor);

// Its quality is Normal, so a Normal line with this text compares equal.
const PropertyText PropertyText::levelUpMark = {"levelUpMark"};

} // namespace Zorvan::Game
