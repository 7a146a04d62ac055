/*
 * Keeps typed settings in a map behind one mutex and copies them to and from a JSON file. Setters
 * and deletions only alter the map and mark it as changed; Flush later writes the whole map. Get
 * shares one object and loads it anew when the persistent folder is another one. How Load ends
 * decides what Flush may do: an unreadable file blocks writing, while one that is no JSON is
 * renamed first.
 */
#include "engine/storage/Preferences.h"

#include <cstdio>

#include "engine/core/Data.h"
#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

namespace Zorvan {

Preferences& Preferences::Get() {
    static std::mutex changing;
    static Preferences* preferences = nullptr; // never deleted, because background threads may use it at exit
    const std::string file = Folders::GetPersistent() + "/preferences.json";
    std::lock_guard guard(changing);
    if (!preferences) {
        preferences = new Preferences(file);
    } else if (preferences->file != file) {
        // Other threads may already use this object, so its own lock must keep them from reading
        // the map while Load clears and refills it.
        std::lock_guard inner(preferences->lock);
        preferences->file = file;
        preferences->Load();
    }
    return *preferences;
}

Preferences::Preferences(std::string file) : file(std::move(file)) { Load(); }

std::int32_t Preferences::GetInt(const std::string& key, std::int32_t otherwise) const { return Find(key, otherwise); }

float Preferences::GetFloat(const std::string& key, float otherwise) const { return Find(key, otherwise); }

std::string Preferences::GetText(const std::string& key, const std::string& otherwise) const {
    return Find(key, otherwise);
}

bool Preferences::Has(const std::string& key) const {
    std::lock_guard guard(lock);
    return values.contains(key);
}

void Preferences::Delete(const std::string& key) {
    std::lock_guard guard(lock);
    // The |= keeps an earlier mark: deleting a key that is not there must not cancel a change that
    // still waits for Flush.
    isChanged |= values.erase(key) > 0;
}

void Preferences::DeleteAll() {
    std::lock_guard guard(lock);
    isChanged |= !values.empty();
    values.clear();
}

void Preferences::Set(const std::string& key, Value value) {
    std::lock_guard guard(lock);
    values[key] = std::move(value);
    isChanged = true;
}

template<class T> T Preferences::Find(const std::string& key, const T& otherwise) const {
    std::lock_guard guard(lock);
    const auto found = values.find(key);
    // std::get_if gives null if the variant holds another type, so after SetInt with 3, GetFloat
    // returns `otherwise` and not 3.0.
    const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}

void Preferences::Flush() {
    std::lock_guard guard(lock);
    if (!isChanged || isFileUnread) return;
    Data data = Data::Record();
    for (const auto& [key, value] : values)
        data.GetMembers().emplace_back(key, std::visit([](const auto& known) { return Data(known); }, value));
    Files::Write(file, data.ToJson(true), Files::Readers::OwnerOnly);
    isChanged = false;
}

// Takes no lock itself: Get already holds it, and a std::mutex cannot be locked twice by one
// thread.
void Preferences::Load() {
    values.clear();
    isChanged = isFileUnread = false;
    Files::MakePrivate(file); // the file contains the last e-mail address
    try {
        const Data data = Data::Parse(Files::ReadText(file));
        for (const auto& [key, value] : data.GetMembers()) {
            if (value.IsInteger())
                values[key] = static_cast<std::int32_t>(value.AsInteger());
            else if (value.IsNumber())
                values[key] = static_cast<float>(value.AsReal());
            else if (value.IsText())
                values[key] = value.AsText();
        }
    } catch (const FileError& error) {
        // A missing file is normal at the first start, so Flush may then create it.
        isFileUnread = !error.IsMissing();
        if (isFileUnread) Log::Error(error.what(), "; the file stays as it is, and changed preferences are not kept");
    } catch (const DataError& error) {
        SetFileAside(Concat(file, ":", error.GetLine(), ": the preferences are no JSON"));
    }
}

void Preferences::SetFileAside(const std::string& problem) const {
    const std::string kept = file + ".broken";
    std::rename(file.c_str(), kept.c_str());
    Log::Error(problem, "; they start anew, the old file is now ", kept);
}

} // namespace Zorvan
