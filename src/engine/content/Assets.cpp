/*
 * Finds, loads and remembers content by path in one store that lasts as long as the program. Load
 * and LoadNamed go through FindComplete to Find, which looks in the store first and otherwise
 * calls LoadFile. That passes a path with a # to LoadPart, a .json file to TreeReader and other
 * files to the loader for their ending. Folders and loaders must be added before the first request
 * that needs them, since a failed path is not tried again until Clear.
 */
#include "engine/content/Assets.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>

#include <sys/stat.h>

#include "engine/content/TreeReader.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

ZORVAN_REGISTER(Asset);
ZORVAN_FIELDS(SceneList, names);

namespace {

struct Store {
    std::vector<std::string> excusedEndings;
    std::vector<std::string> folders;
    std::map<std::string, std::function<Asset*(const std::string&)>, std::less<>> loaders;
    std::map<std::string, std::function<Asset*()>, std::less<>> standIns;
    // Holds assets, templates and parts such as "gems.png#ruby" under their full paths. An entry
    // turns null when its object is deleted.
    std::map<std::string, Ptr<Object>, std::less<>> loaded;
    /// The paths of the templates whose required fields were already checked.
    std::set<std::string, std::less<>> checked;
    /// The paths of files that could not be loaded, so that each error is logged only once.
    std::set<std::string, std::less<>> broken;
};

Store& GetStore() {
    static Store* store = new Store; // never deleted, because statics may still load assets at exit
    return *store;
}

/// Returns the ending of a file name, such as ".png" for "gems.png#ruby".
std::string EndingOf(std::string_view path) {
    return std::filesystem::path(path.substr(0, path.find('#'))).extension().string();
}

} // namespace

std::string Asset::GetName() const {
    // The name begins after the last # or /: "enemies/rat.json", "gems.png#ruby", "states.json#once/Effect".
    const std::string_view name = std::string_view(path).substr(path.find_last_of("#/") + 1);
    // Only a file name loses its ending: "enemies/rat.json" gives "rat", but "gems.png#ruby.small"
    // gives "ruby.small".
    return std::string(path.find('#') == std::string::npos ? name.substr(0, name.rfind('.')) : name);
}

void Assets::AddFolder(std::string folder) {
    auto& folders = GetStore().folders;
    // A folder that is added again keeps its first place, because FindFile searches in this order.
    if (std::find(folders.begin(), folders.end(), folder) == folders.end()) folders.push_back(std::move(folder));
}

const std::vector<std::string>& Assets::GetFolders() { return GetStore().folders; }

void Assets::AddLoader(std::string ending, std::function<Asset*(const std::string&)> loader) {
    GetStore().loaders[std::move(ending)] = std::move(loader);
}

void Assets::AddStandIn(std::string ending, std::function<Asset*()> standIn) {
    GetStore().standIns[std::move(ending)] = std::move(standIn);
}

void Assets::ExcuseMissing(std::string ending) { GetStore().excusedEndings.push_back(std::move(ending)); }

std::string Assets::FindFile(std::string_view path) {
    // Uses no std::filesystem::path, because it allocates memory for each part of a path, and this function is called
    // thousands of times when the program starts.
    std::string file;
    for (const std::string& folder : GetStore().folders) {
        // An absolute path is tested without the folder in front, but still needs at least one
        // folder for the loop to run.
        if (path.starts_with('/'))
            file = path;
        else
            file.assign(folder).append("/").append(path);
        if (struct stat status{}; stat(file.c_str(), &status) == 0 && S_ISREG(status.st_mode)) return file;
    }
    return {};
}

std::string Assets::ReadText(std::string_view path) {
    // For a missing file the stream does not open, so the result is empty, as for an empty file.
    std::ifstream file(FindFile(path), std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

Object* Assets::Load(std::string_view path, const Type& wanted) {
    const Named found = FindComplete(path, wanted);
    if (!found.problem.empty()) Log::Error(found.problem);
    return found.object;
}

Assets::Named Assets::LoadNamed(std::string_view path, const Type& wanted) {
    Named found = FindComplete(path, wanted);
    if (found.object) return found;
    const auto& standIns = GetStore().standIns;
    // The substitute is chosen by ending alone, so its type may not fit, and then the result stays
    // null. The problem is kept either way, so that the caller can log it.
    if (const auto standIn = standIns.find(EndingOf(path)); standIn != standIns.end())
        if (Asset* asset = standIn->second(); asset->GetType().Is(wanted)) found.object = asset;
    return found;
}

Assets::Named Assets::LoadBase(std::string_view path) { return Find(path, TypeOf<Node>); }

Assets::Named Assets::FindComplete(std::string_view path, const Type& wanted) {
    const Named found = Find(path, wanted);
    // LoadBase skips this check, so a template that was first loaded as a base is checked here,
    // when it is first requested for itself.
    if (path.ends_with(".json"))
        if (auto* root = Cast<Node>(GetKnown(path)); root && GetStore().checked.emplace(path).second)
            TreeReader::CheckRequired(std::string(path), *root);
    return found;
}

Object* Assets::GetKnown(std::string_view path) {
    const auto known = GetStore().loaded.find(path);
    return known == GetStore().loaded.end() ? nullptr : known->second.Get();
}

std::vector<std::string> Assets::List(std::string_view ending) {
    std::vector<std::string> paths;
    if (GetFolders().empty()) return paths;
    const std::filesystem::path folder = GetFolders().front();
    std::error_code error;
    // With the error code, a folder that cannot be opened gives an empty list instead of an
    // exception.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder, error))
        if (entry.path().string().ends_with(ending)) paths.push_back(entry.path().lexically_relative(folder).string());
    std::sort(paths.begin(), paths.end());
    return paths;
}

Assets::Named Assets::Find(std::string_view path, const Type& wanted) {
    Store& store = GetStore();
    const std::string key(path);
    Object* object = GetKnown(key);
    if (!object) {
        // The first failure has already returned its problem, so later requests get null without a
        // message.
        if (store.broken.contains(key)) return {};
        Named loaded = LoadFile(key);
        if (!loaded.object) {
            store.broken.insert(key);
            return loaded;
        }
        object = loaded.object;
    }
    if (object->GetType().Is(wanted)) return {object, {}};
    // A template also satisfies a request for a component: the first fitting one on its root node
    // is returned, but its children are not searched.
    if (auto* node = object->As<Node>(); node && wanted.Is(TypeOf<Component>))
        for (Component* component : node->GetComponents())
            if (component->GetType().Is(wanted)) return {component, {}};
    // The path is not marked as broken, because the file did load and a request for another type
    // can still succeed.
    return {nullptr, Concat(path, ": expected a ", wanted.GetName(), ", found a ",
                            object->Is<Node>() ? "template" : object->GetType().GetName(),
                            wanted.Is(TypeOf<Component>) ? " without one" : "")};
}

Assets::Named Assets::LoadFile(const std::string& path) {
    if (const std::size_t sign = path.find('#'); sign != std::string::npos) return LoadPart(path, sign);
    const std::string file = FindFile(path), ending = EndingOf(path);
    // The empty problem keeps the caller silent, though Find still marks the path as broken.
    if (file.empty() && std::ranges::count(GetStore().excusedEndings, ending) > 0) return {};
    if (file.empty()) return {nullptr, path + ": there is no such file in the content folders"};
    try {
        if (ending == ".json") return {TreeReader::Load(path), {}};
        const auto& loaders = GetStore().loaders;
        const auto loader = loaders.find(ending);
        if (loader == loaders.end())
            return {nullptr, path + ": nothing here can load a file that ends in \"" + ending + "\""};
        Asset* asset = loader->second(file);
        // The loader gets the location on the disk, but the asset is stored under its content
        // path, by which Find looks it up. TreeReader stores its objects itself.
        if (asset) Add(path, *asset);
        return {asset, {}};
    } catch (const std::exception& error) {
        Log::Error(error.what()); // the message names file and line
        return {};
    }
}

Assets::Named Assets::LoadPart(const std::string& path, std::size_t sign) {
    // Loading the whole file also adds the assets inside it, so that GetKnown finds them below.
    Named whole = Find(std::string_view(path).substr(0, sign), TypeOf<Object>);
    if (!whole.object) return whole;
    // Nodes of a template have no entries of their own in the store, so the tree is searched.
    // "rat.json#Wand" gives the node, from which Find can pick a component, while
    // "rat.json#Wand:Light" gives the component itself.
    if (auto* root = whole.object->As<Node>()) {
        Object* found = TreeReader::FindInTree(*root, std::string_view(path).substr(sign + 1), TypeOf<Object>);
        return {found, found ? "" : path + ": this template has no such node"};
    }
    if (Object* part = GetKnown(path)) return {part, {}};
    return {nullptr, path + (EndingOf(path) == ".json" ? ": this file holds no asset of that name"
                                                       : ": no pictures.json names such a part of this picture")};
}

void Assets::Add(std::string path, Asset& asset) {
    asset.path = path;
    Remember(path, asset);
}

// Replaces an earlier entry without deleting its object. Find looks here before it looks at the
// broken paths, so an asset added after a failed load is found.
void Assets::Remember(const std::string& path, Object& object) { GetStore().loaded[path] = &object; }

void Assets::Clear() {
    Store& store = GetStore();
    // The store is emptied first, so that a destructor that looks up a path meets no entry of this
    // list. One asset can be stored under two paths; after it is deleted, its second entry is null
    // and is skipped.
    for (auto& [path, object] : std::exchange(store.loaded, {}))
        if (object && object->Is<Asset>()) delete object.Get();
    store.broken.clear();
    store.checked.clear();
    PlainHeap::Sweep();
}

} // namespace Zorvan
