#pragma once

#include <optional>
#include <string>

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Turns archive records into JSON and back: the fields that their classes describe, under their stored names.
class JsonSerializer : public Leaf {
    ZORVAN_CLASS(JsonSerializer, Leaf)
public:
    /// How many members of the last text were skipped: those without a field, and those of another kind than theirs.
    int skippedCount = 0;

    /// Returns the text of a record, or nothing, after a line in the log, if it cannot be written.
    virtual std::optional<std::string> Serialize(const Typed& value);
    /// Changes only the fields that the text holds. Returns false, after a line in the log, if the text is no record.
    virtual bool Deserialize(const std::string& json, Typed& value);
};

/// The serializer of the game's own save files.
class GameJsonSerializer : public JsonSerializer {
    ZORVAN_CLASS(GameJsonSerializer, JsonSerializer)
};

} // namespace Zorvan::Game
