#pragma once

#include <map>
#include <mutex>
#include <string>

namespace Zorvan {

/// Keeps texts that nobody else may read, such as the session of a player who is logged in. They lie encrypted in the
/// internal folder, and each change is on the disk when the call returns. Any thread.
class PrivateStore {
public:
    /// Returns the store of the game, which lies in the internal folder.
    static PrivateStore& Get();

    explicit PrivateStore(std::string folder);

    /// Empty when there is none.
    std::string GetText(const std::string& key) const;
    /// Throws a FileError when the disk does not take it.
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
