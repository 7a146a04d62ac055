#pragma once

#include <optional>
#include <string>
#include <vector>

#include "tree/store/ArchiveFile.h"
#include "tree/store/ArchiveStream.h"
#include "tree/store/JsonSerializer.h"
#include "tree/store/SaveTime.h"

namespace Zorvan::Game {

/// A save file and the record that it contains. Data that the player may want to rescue is never lost: a damaged file
/// is copied before it is overwritten, and a file that the system refused to read is never overwritten.
class ArchiveJsonFileLeaf : public Leaf {
    ZORVAN_CLASS(ArchiveJsonFileLeaf, Leaf)
public:
    /// Who may read the file. With OwnerOnly, loading a file that already exists also makes it private.
    Files::Readers readers = Files::Readers::Everybody;
    Ptr<ArchiveStream> archive; ///< The record that the file holds.

    /// Returns the callbacks that are called whenever a file could not be saved.
    static CallbackList<>& OnNotSaved();
    /// Returns the callbacks that are called when a damaged file has been copied. The argument is the file's name
    /// without the account, such as "Weapon".
    static CallbackList<const std::string&>& OnCopyKept();

    /// Saves the record. Returns false if nothing was written. With SaveTime::Soon, returns true before the SaveThread
    /// has written the file.
    bool SaveFile(SaveTime time = SaveTime::Now);
    /// Must be called when the player buys something. This file contains what the player pays with, and `gain` contains
    /// what the player gets. The caller first saves `gain`, then calls PayFor, and then saves this file. If `gain`
    /// could not be saved, the last step saves both files or neither.
    void PayFor(ArchiveJsonFileLeaf& gain);
    /// Loads the file. If there is none, creates it from the current record. Returns true if there was a file, even an
    /// unreadable one.
    bool LoadOrSaveFile();
    /// Loads the file into the record. Returns true if there is a file, even an unreadable one.
    bool LoadFile();
    /// Renames the file to a ".broken" name, so that a new file can be created. If renaming fails, loading ignores the
    /// file, and each save first tries again to rename it.
    void SetAside();

    bool IsFileExist() const;
    /// Returns true if the last load of this file has failed. The record then contains nothing from the file.
    bool IsUnreadable() const { return !dataValidFlag; }

    const std::string& GetPath() const { return filePath; }
    /// Sets the path. Known problems with the file at the old path are forgotten.
    void SetPath(std::string value);

private:
    /// What must be done with the old file on the disk before it can be overwritten.
    enum class Rescue { None, Copy, Move, Impossible };

    GameJsonSerializer* serializer = New<GameJsonSerializer>();
    std::string filePath;
    bool dataValidFlag = true;
    bool isSaved = true; ///< True if the last save succeeded.
    Rescue dueRescue = Rescue::None;
    /// The files that were passed to PayFor and could not be written yet. The next save of this file writes them, too.
    std::vector<Ptr<ArchiveJsonFileLeaf>> unsavedGains;

    /// Returns the file's name without the account's id and the extension.
    std::string GetSlotName() const;
    /// If this file is not saved yet, adds it to `files`, after all files in unsavedGains that are not saved either.
    /// Marks each added file as saved.
    void ListUnsaved(std::vector<ArchiveJsonFileLeaf*>& files);
    /// Returns the new content of the file. Returns nothing if the old file could not be rescued or the record could
    /// not be converted.
    std::optional<ArchiveFileLibrary::NewFile> MakeContent();
    /// Writes the files together. A full disk leaves all of them unchanged.
    static bool Write(const std::vector<ArchiveJsonFileLeaf*>& files);
    bool WriteSoon();
    /// Must be called before the file is overwritten. If the old file must be kept, copies or renames it. Returns false
    /// if the file must not be overwritten yet.
    bool RescueOldFile();
};

} // namespace Zorvan::Game
