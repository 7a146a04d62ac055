/*
 * Serves named settings from a JSON asset that is read on first use, with overrides in memory
 * taking precedence. One lock guards both the cached file and the overrides. Overrides can be
 * loaded early and are checked against the shipped settings later, once the assets folder is
 * known.
 */
#include "service/common/ServiceSettings.h"

#include <mutex>

#include "engine/core/Log.h"
#include "engine/crypto/Scramble.h"
#include "engine/storage/Folders.h"

namespace Zorvan {

namespace {

// Guards the variables below. It isn't recursive: Load expects its caller to hold it, and
// LoadOverrides must not hold it when it calls SetOverrides.
std::mutex lock;
std::string file;
Data settings, settingOverrides;

/// Returns the content of the settings file. The file is read again only after the assets folder was changed.
const Data& Load() {
    const std::string wanted = Folders::GetAssets() + "/service/settings.json";
    if (wanted == file) return settings;
    // Set before parsing, so a file that fails to parse is reported once and then counts as empty,
    // instead of being read again by each Get.
    file = wanted;
    settings = {};
    try {
        settings = Data::ParseFile(file);
    } catch (const DataError& error) {
        Log::Exception(error);
    }
    return settings;
}

} // namespace

Data ServiceSettings::Get(std::string_view name) {
    std::lock_guard guard(lock);
    if (const Data* replaced = settingOverrides.Find(name)) return *replaced;
    const Data* found = Load().Find(name);
    if (found) return *found;
    Log::Error(file, ": expected a member \"", name, "\"");
    return {};
}

std::string ServiceSettings::GetKey(std::string_view name) {
    const Data key = Get(name);
    // Covers a missing setting, which Get has already logged, and also one that has a value but
    // isn't a record.
    if (!key.IsRecord()) return {};
    return ToText(Scramble(AsBytes(key["text"].AsText()), key["password"].AsText()));
}

void ServiceSettings::SetOverrides(Data members) {
    std::lock_guard guard(lock);
    settingOverrides = std::move(members);
}

void ServiceSettings::LoadOverrides(const std::string& path) {
    Data members = Data::ParseFile(path, Data::Quoting::Forbidden); // it may contain keys
    if (!members.IsRecord()) throw DataError(path + ": expected a record of settings", members.GetLine());
    SetOverrides(std::move(members));
}

void ServiceSettings::CheckOverrides(const std::string& path) {
    std::lock_guard guard(lock);
    const Data& shipped = Load();
    std::erase_if(settingOverrides.GetMembers(), [&](const Data::Member& member) {
        const auto& [name, value] = member;
        Data setting = shipped[name];
        if (setting.GetKind() == value.GetKind()) return false;
        setting.ForbidQuoting();
        Log::Error(path, ":", value.GetLine(), ": ",
                   setting.IsNone() ? Concat("there is no setting \"", name, "\"")
                                    : Concat("expected \"", name, "\" to be ", setting.Describe()));
        return true;
    });
}

} // namespace Zorvan
