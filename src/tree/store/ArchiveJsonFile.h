#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "tree/store/ArchiveFile.h"
#include "tree/store/ArchiveStream.h"
#include "tree/store/JsonSerializer.h"

namespace Zorvan::Game {

/// One save file and the record that it holds. Nothing that the player may still want to rescue is lost: a file that is
/// damaged, even if only in one member, is copied before it is first written over, and one that the system would not
/// read is never written over.
class ArchiveJsonFileLeaf : public Leaf {
    ZORVAN_CLASS(ArchiveJsonFileLeaf, Leaf)
public:
    /// Who may read the file. One for its owner only is also made private when it is loaded.
    Files::Readers readers = Files::Readers::Everybody;
    Ptr<ArchiveStream> archive; ///< The record that the file holds.

    /// Is raised whenever a save of any file fails or is refused.
    static CallbackList<>& OnNotSaved();
    /// Is raised when a damaged file has been copied, with its name without the account, such as "Weapon".
    static CallbackList<const std::string&>& OnCopyKept();

    /// While one lives, saves are left to the SaveThread and return before the disk has them. It is for what the game
    /// saves by itself during play. What a click asks for is written at once. Pass false where a save must tell whether
    /// it has succeeded.
    class InBackground {
    public:
        explicit InBackground(bool value = true) : before(std::exchange(isOn, value)) {}
        ~InBackground() { isOn = before; }
        InBackground(const InBackground&) = delete;
        static bool IsOn() { return isOn; }

    private:
        inline static bool isOn = false;
        bool before;
    };

    /// Returns false when nothing was written.
    bool SaveFile();
    /// Lets this file pay for what another one holds. Call it between the two saves, the gain's and the payment's. If
    /// the gain could not be written, every later save of this file writes both, or neither while one of them fails.
    void PayFor(ArchiveJsonFileLeaf& gain);
    /// Loads the file, or writes a missing one from the record as it is. Returns whether there was a file, readable or
    /// not.
    bool LoadOrSaveFile();
    /// Returns whether there was a file, readable or not.
    bool LoadFile();
    /// Gives the file a ".broken" name, so that its place is free for a new one. If that fails the file counts as
    /// missing all the same, but is not written until another try succeeds.
    void SetAside();

    bool IsFileExist() const;
    /// Returns true while the last load of this file has failed, so that the record holds nothing of it.
    bool IsUnreadable() const { return !dataValidFlag; }

    const std::string& GetPath() const { return filePath; }
    /// Sets the path. What was wrong with the file at the old one is forgotten.
    void SetPath(std::string value);

private:
    /// Says what must be done with the file on the disk before it may be written over.
    enum class Rescue { None, Copy, Move, Impossible };

    GameJsonSerializer* serializer = New<GameJsonSerializer>();
    std::string filePath;
    bool dataValidFlag = true;
    bool isSaved = true; ///< The last save has succeeded.
    Rescue dueRescue = Rescue::None;
    std::vector<Ptr<ArchiveJsonFileLeaf>> unsavedGains; ///< What this file has paid for, and what is not on the disk.

    /// Returns the file's name without the account and the ending.
    std::string GetSlotName() const;
    /// Adds this file and, before it, what it has paid for, unless they are saved. Then all count as saved.
    void ListUnsaved(std::vector<ArchiveJsonFileLeaf*>& files);
    /// Returns what is to be written, or nothing while the old file is not rescued.
    std::optional<ArchiveFileLibrary::NewFile> MakeContent();
    /// Writes either all files or none.
    static bool Write(const std::vector<ArchiveJsonFileLeaf*>& files);
    bool WriteSoon();
    /// Returns false while the rescue is still due.
    bool RescueOldFile();
};

} // namespace Zorvan::Game
