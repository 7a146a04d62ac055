#pragma once

#include <string>

#include "tree/store/ArchiveFile.h"
#include "tree/store/ArchiveStream.h"
#include "tree/store/JsonSerializer.h"

namespace Zorvan::Game {

/// One save file and the record that it holds. Nothing that the player may still want to rescue is lost: a file that
/// could not be read is never written over, and one that was read only in part is copied before it is.
class ArchiveJsonFileLeaf : public Leaf {
    ZORVAN_CLASS(ArchiveJsonFileLeaf, Leaf)
public:
    /// Who may read the file. One for its owner only is also made private when it is loaded.
    Files::Readers readers = Files::Readers::Everybody;
    Ptr<ArchiveStream> archive; ///< The record that the file holds.

    /// Is raised whenever a save of any file fails or is refused.
    static CallbackList<>& OnNotSaved();

    /// Returns false when nothing was written.
    bool SaveFile();
    /// Loads the file, or writes a missing one from the record as it is. Returns whether there was a file, readable or
    /// not.
    bool LoadOrSaveFile();
    /// Returns whether there was a file, readable or not.
    bool LoadFile();
    /// Gives the file a ".broken" name, so that its place is free for a new one. If that fails the file counts as
    /// missing all the same, but is not written until another try succeeds.
    void SetAside();

    bool IsFileExist() const;
    /// Returns true while the last load of this file has failed.
    bool IsUnreadable() const { return !dataValidFlag; }

    const std::string& GetPath() const { return filePath; }
    /// Sets the path. What was wrong with the file at the old one is forgotten.
    void SetPath(std::string value);

private:
    /// Says what must be done with the file on the disk before it may be written over.
    enum class Rescue { None, Copy, Move };

    GameJsonSerializer* serializer = New<GameJsonSerializer>();
    std::string filePath;
    bool dataValidFlag = true;
    Rescue dueRescue = Rescue::None;

    /// Returns false while the rescue is still due.
    bool RescueOldFile();
    bool WriteRecord();
};

} // namespace Zorvan::Game
