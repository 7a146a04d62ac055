/*
 * Finds the folders for saved data and for content, and keeps both paths in one shared object
 * behind a mutex. The first access fills in defaults, and the setters replace them. Paths are made
 * absolute before they are stored, so a later change of the working directory does not affect
 * them.
 */
#include "engine/storage/Folders.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <stdexcept>

#include <pwd.h>
#include <unistd.h>

namespace Zorvan {

namespace fs = std::filesystem;

namespace {

/// Returns the absolute path, without ".." and without a slash at the end.
fs::path Normalise(const fs::path& path) {
    const fs::path normal = fs::absolute(path).lexically_normal();
    // A path such as "/a/b/" has an empty last element after normalising, and its parent path is
    // "/a/b".
    return normal.has_filename() ? normal : normal.parent_path();
}

/// Returns the user's home folder, or an empty path if neither the environment nor the system knows one.
fs::path FindHomeFolder() {
    if (const char* home = std::getenv("HOME"); home && *home) return home;
    const passwd* user = getpwuid(getuid());
    return user && user->pw_dir ? user->pw_dir : "";
}

std::string FindDataFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && *data) return Normalise(fs::path(data) / "zorvan");
    const fs::path home = FindHomeFolder();
    return Normalise(home.empty() ? fs::temp_directory_path() / "zorvan" : home / ".local/share/zorvan");
}

fs::path FindAssetsFolder() {
    std::error_code error;
    fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
    // If the link cannot be read, the search is skipped. Otherwise it climbs until the root: for a
    // program in /usr/bin, the second round tries /usr/share/games/zorvan/assets.
    while (!error && folder.has_relative_path()) {
        for (const char* below : {"assets", "share/games/zorvan/assets"})
            if (fs::exists(folder / below / "input.json", error)) return folder / below;
        folder = folder.parent_path();
    }
    if (fs::exists("assets/input.json", error)) return "assets";
    throw std::runtime_error("the folder \"assets\" was not found: keep it beside the program, or install the game");
}

struct Paths {
    std::mutex lock;
    std::string persistent = FindDataFolder(), assets = Normalise("assets");
};

Paths& Current() {
    static auto* paths = new Paths; // never deleted, because background threads may use it at exit
    return *paths;
}

std::string Get(std::string Paths::*path) {
    std::lock_guard guard(Current().lock);
    // The copy is made before the guard releases the lock, so callers never hold a reference to a
    // string that Set changes.
    return Current().*path;
}

void Set(std::string Paths::*path, const std::string& value) {
    std::lock_guard guard(Current().lock);
    Current().*path = Normalise(value);
}

} // namespace

std::string Folders::GetPersistent() { return Get(&Paths::persistent); }
void Folders::SetPersistent(const std::string& path) { Set(&Paths::persistent, path); }

std::string Folders::GetInternal() { return GetPersistent(); }

std::string Folders::GetAssets() { return Get(&Paths::assets); }
void Folders::SetAssets(const std::string& path) { Set(&Paths::assets, path); }
// If the search throws, SetAssets is not called and the old path stays.
void Folders::FindAssets() { SetAssets(FindAssetsFolder()); }

bool Folders::Contains(const std::string& folder, const std::string& path) {
    const fs::path outer = Normalise(folder), inner = Normalise(path);
    // Compares whole path elements, not characters, so "/a/save" does not contain "/a/saves". If
    // the inner path ends first, the result is false.
    return std::mismatch(outer.begin(), outer.end(), inner.begin(), inner.end()).first == outer.end();
}

} // namespace Zorvan
