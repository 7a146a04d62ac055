#pragma once

#include <optional>
#include <string>

#include "engine/storage/Files.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Writes and reads save files. The JSON text of an archive stands in each as one string record of a published binary
/// serialization format. A new file takes the place of the old one only when it is complete and on the disk.
class ArchiveFileLibrary {
public:
    /// False for a failure, which is logged and leaves the old file as it was.
    static bool Save(const std::string& path, const std::string& content,
                     Files::Readers readers = Files::Readers::Everybody);
    /// None, after a line in the log, for a file that is missing, cut short, too long or of another kind.
    static std::optional<std::string> Load(const std::string& path);

    /// Renames a file to its name with ".1.broken" behind, or with the first higher number that is free. Returns false
    /// for a failure, which is logged.
    static bool MoveToBroken(const std::string& path);
    /// Copies a file to such a name. The copy is private if the file is.
    static bool CopyToBroken(const std::string& path);

    /// The bytes of a file, and the text in them. Decoding throws an error that says what does not fit.
    static std::string Encode(const std::string& content);
    static std::string Decode(const std::string& bytes);
};

/// The base of the game's archive records.
class ArchiveStream : public Leaf {
    ZORVAN_CLASS(ArchiveStream, Leaf)
public:
    /// Limits for saved numbers that have none of their own. Play stays far below them, and no sum or product that the
    /// game makes of such numbers overflows.
    static constexpr int HighestLevel = 999, LargestAmount = 999'999'999;

    /// Is called after the record was read from its file, which may hold any number at all. An override clamps those
    /// that the game calculates with, and changes none that play can reach.
    virtual void BringIntoRange() {}
};

/// Turns archive records into JSON and back: the fields that their classes describe, under their stored names.
class JsonSerializer : public Leaf {
    ZORVAN_CLASS(JsonSerializer, Leaf)
public:
    /// How many members of the last text were of another kind than their fields, and were therefore skipped.
    int skippedCount = 0;

    /// None, after a line in the log, when the value cannot be written.
    virtual std::optional<std::string> Serialize(const Typed& value);
    /// Changes only the fields that the text holds. False, after a line in the log, when something does not fit.
    virtual bool Deserialize(const std::string& json, Typed& value);
};

} // namespace Zorvan::Game
