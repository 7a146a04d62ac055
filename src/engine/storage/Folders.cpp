#include "engine/storage/Folders.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <stdexcept>

namespace Zorvan {

namespace fs = std::filesystem;

namespace {

/// Absolute, without "..", and without a slash at the end.
fs::path Normalise(const fs::path& path) {
    const fs::path normal = fs::absolute(path).lexically_normal();
    return normal.has_filename() ? normal : normal.parent_path();
}

std::string FindDataFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    if (data && *data) return Normalise(fs::path(data) / "zorvan");
    return Normalise(home && *home ? fs::path(home) / ".local/share/zorvan" : fs::temp_directory_path() / "zorvan");
}

fs::path FindAssetsFolder() {
    std::error_code error;
    fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
    while (!error && folder.has_relative_path()) {
        for (const char* below : {"assets", "share/zorvan/assets"})
            if (fs::exists(folder / below / "input.json", error)) return folder / below;
        folder = folder.parent_path();
    }
    if (fs::exists("assets/input.json", error)) return "assets";
    throw std::runtime_error("the folder \"assets\" was not found: keep it beside the program, or install the game");
}

struct Paths {
    std::mutex lock;
    std::string persistent = FindDataFolder(), internal, assets = Normalise("assets");
};

Paths& Current() {
    static auto* paths = new Paths; // read by background threads to the very end
    return *paths;
}

std::string Get(std::string Paths::*path) {
    std::lock_guard guard(Current().lock);
    return Current().*path;
}

void Set(std::string Paths::*path, const std::string& value) {
    std::lock_guard guard(Current().lock);
    Current().*path = Normalise(value);
}

} // namespace

std::string Folders::GetPersistent() { return Get(&Paths::persistent); }
void Folders::SetPersistent(const std::string& path) { Set(&Paths::persistent, path); }

std::string Folders::GetInternal() {
    const std::string internal = Get(&Paths::internal);
    return internal.empty() ? GetPersistent() : internal;
}
void Folders::SetInternal(const std::string& path) { Set(&Paths::internal, path); }

std::string Folders::GetAssets() { return Get(&Paths::assets); }
void Folders::SetAssets(const std::string& path) { Set(&Paths::assets, path); }
void Folders::FindAssets() { SetAssets(FindAssetsFolder()); }

bool Folders::Contains(const std::string& folder, const std::string& path) {
    const fs::path outer = Normalise(folder), inner = Normalise(path);
    return std::mismatch(outer.begin(), outer.end(), inner.begin(), inner.end()).first == outer.end();
}

} // namespace Zorvan
