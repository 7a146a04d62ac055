#pragma once

#include <cstdint>
#include <map>
#include <mutex>
#include <string>
#include <variant>

namespace Zorvan {

/// Small settings by key, kept from one run of the game to the next. They reach the disk with Flush and when the
/// program ends. Any thread.
class Preferences {
public:
    /// Returns the preferences of the game, which lie in the persistent folder. After a change of the folder they are
    /// those of the new one.
    static Preferences& Get();

    explicit Preferences(std::string file);

    // A key that is missing, or holds a value of another kind, gives the default.

    std::int32_t GetInt(const std::string& key, std::int32_t otherwise = 0) const;
    float GetFloat(const std::string& key, float otherwise = 0) const;
    std::string GetText(const std::string& key, const std::string& otherwise = "") const;
    void SetInt(const std::string& key, std::int32_t value) { Set(key, value); }
    void SetFloat(const std::string& key, float value) { Set(key, value); }
    void SetText(const std::string& key, std::string value) { Set(key, std::move(value)); }

    /// 64-bit numbers are stored as decimal texts.
    std::int64_t GetLong(const std::string& key, std::int64_t otherwise = 0) const;
    void SetLong(const std::string& key, std::int64_t value) { SetText(key, std::to_string(value)); }

    bool Has(const std::string& key) const;
    void Delete(const std::string& key);
    void DeleteAll();

    /// Writes what has changed to the disk. Throws a FileError; the values stay and can be flushed again. A file
    /// that could not be read at the start is not replaced: then the values last until the program ends.
    void Flush();

private:
    using Value = std::variant<std::int32_t, float, std::string>;

    mutable std::mutex lock;
    std::string file;
    std::map<std::string, Value> values;
    bool isChanged = false;
    /// The file is there but could not be read: it may be sound, so it is left alone.
    bool isFileUnread = false;

    void Load();
    /// A file that is no JSON must not be written over.
    void SetFileAside(const std::string& problem) const;
    void Set(const std::string& key, Value value);
    template<class T> T Find(const std::string& key, const T& otherwise) const;
};

} // namespace Zorvan
