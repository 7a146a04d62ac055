#pragma once

#include <optional>
#include <string>

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Converts archive records to JSON text and back. The text contains the fields that the record's class describes.
class JsonSerializer : public Leaf {
    ZORVAN_CLASS(JsonSerializer, Leaf)
public:
    /// How many members of the last text were skipped because they match no field or have the wrong type.
    int skippedCount = 0;

    /// Returns a record as JSON text. If this fails, logs the error and returns nothing.
    virtual std::optional<std::string> Serialize(const Typed& value);
    /// Reads JSON text into a record. Fields that the text does not contain stay unchanged. If the text is no record,
    /// logs the error and returns false.
    virtual bool Deserialize(const std::string& json, Typed& value);
};

/// The serializer for the game's save files.
class GameJsonSerializer : public JsonSerializer {
    ZORVAN_CLASS(GameJsonSerializer, JsonSerializer)
};

} // namespace Zorvan::Game
