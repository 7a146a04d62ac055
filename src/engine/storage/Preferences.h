#pragma once

#include <cstdint>
#include <map>
#include <mutex>
#include <string>
#include <variant>

namespace Zorvan {

/// Stores settings between runs of the game. Each setting has a key. Flush writes all settings to the disk, and the
/// game calls Flush when it ends. Any thread may use this class.
class Preferences {
public:
    /// Returns the preferences of the game, which are stored in the persistent folder (see Folders). If
    /// Folders::SetPersistent has set another folder since the last call, loads the preferences from there.
    static Preferences& Get();

    explicit Preferences(std::string file);

    // These functions return `otherwise` if the key is missing, or if its value has another type.

    std::int32_t GetInt(const std::string& key, std::int32_t otherwise = 0) const;
    float GetFloat(const std::string& key, float otherwise = 0) const;
    std::string GetText(const std::string& key, const std::string& otherwise = "") const;
    void SetInt(const std::string& key, std::int32_t value) { Set(key, value); }
    void SetFloat(const std::string& key, float value) { Set(key, value); }
    void SetText(const std::string& key, std::string value) { Set(key, std::move(value)); }

    bool Has(const std::string& key) const;
    void Delete(const std::string& key);
    void DeleteAll();

    /// Writes the preferences to the disk if they have changed. If this fails, throws a FileError and keeps the
    /// changes, so that Flush can be called again. Never replaces a file that exists but could not be read.
    void Flush();

private:
    using Value = std::variant<std::int32_t, float, std::string>;

    mutable std::mutex lock;
    std::string file;
    std::map<std::string, Value> values;
    bool isChanged = false;
    /// True if the file exists but could not be read. It may still be intact, so it must not be replaced.
    bool isFileUnread = false;

    void Load();
    /// Called if the file is not valid JSON. Renames the file, so that Flush does not replace it. Logs `problem`.
    void SetFileAside(const std::string& problem) const;
    void Set(const std::string& key, Value value);
    template<class T> T Find(const std::string& key, const T& otherwise) const;
};

} // namespace Zorvan
