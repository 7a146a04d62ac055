#pragma once

#include <map>
#include <mutex>
#include <string>

namespace Zorvan {

/// Stores secret texts, such as the session of a player who is logged in. They are encrypted in a file in the internal
/// folder (see Folders). Each change is written to the disk before the call returns. Any thread may use this class.
class PrivateStore {
public:
    /// Returns the store of the game.
    static PrivateStore& Get();

    explicit PrivateStore(std::string folder);

    /// Returns the text with the given key, or an empty text if there is none.
    std::string GetText(const std::string& key) const;
    /// Stores a text. Throws a FileError if it cannot be written to the disk.
    void SetText(const std::string& key, const std::string& value);
    void Delete(const std::string& key);

private:
    mutable std::mutex lock;
    std::string folder;
    std::map<std::string, std::string> texts;

    void Load();
    void Save() const;
    std::string GetFile() const { return folder + "/private.data"; }
    std::string GetKeyFile() const { return folder + "/private.key"; }
};

} // namespace Zorvan
