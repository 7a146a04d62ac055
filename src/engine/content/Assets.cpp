#include "engine/content/Assets.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

#include "engine/content/TreeReader.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Asset) {}

namespace {

struct Store {
    std::vector<std::string> folders;
    std::map<std::string, std::function<Asset*(const std::string&)>, std::less<>> loaders;
    std::map<std::string, Ptr<Object>, std::less<>> loaded;
    /// Files that could not be loaded are reported once.
    std::map<std::string, bool, std::less<>> broken;
};

Store& GetStore() {
    static Store* store = new Store; // assets are looked up until the very end
    return *store;
}

} // namespace

std::string Asset::GetName() const { return std::filesystem::path(path).stem().string(); }

void Assets::AddFolder(std::string folder) {
    auto& folders = GetStore().folders;
    if (std::find(folders.begin(), folders.end(), folder) == folders.end()) folders.push_back(std::move(folder));
}

const std::vector<std::string>& Assets::GetFolders() { return GetStore().folders; }

void Assets::AddLoader(std::string ending, std::function<Asset*(const std::string&)> loader) {
    GetStore().loaders[std::move(ending)] = std::move(loader);
}

std::string Assets::FindFile(std::string_view path) {
    for (const std::string& folder : GetStore().folders) {
        const auto file = std::filesystem::path(folder) / path;
        std::error_code error;
        if (std::filesystem::is_regular_file(file, error)) return file.string();
    }
    return {};
}

std::string Assets::ReadText(std::string_view path) {
    std::ifstream file(FindFile(path), std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

Object* Assets::Load(std::string_view path, const Type& wanted) {
    Store& store = GetStore();
    const std::string key(path);
    Object* object = nullptr;
    if (auto known = store.loaded.find(key); known != store.loaded.end()) object = known->second.Get();
    if (!object) {
        if (store.broken.contains(key)) return nullptr;
        object = LoadFile(key);
        if (!object) {
            store.broken[key] = true;
            return nullptr;
        }
    }
    if (object->GetType().Is(wanted)) return object;
    if (auto* node = object->As<Node>(); node && wanted.Is(TypeOf<Component>))
        for (Component* component : node->GetComponents())
            if (component->GetType().Is(wanted)) return component;
    Log::Error(path, ": expected a ", wanted.GetName(), ", found a ", object->GetType().GetName(),
               object->Is<Node>() ? " without one" : "");
    return nullptr;
}

Object* Assets::LoadFile(const std::string& path) {
    Store& store = GetStore();
    const std::string file = FindFile(path);
    if (file.empty()) {
        Log::Error(path, ": there is no such file in the content folders");
        return nullptr;
    }
    const std::string ending = std::filesystem::path(path).extension().string();
    try {
        if (ending == ".json") return TreeReader::Load(path, file);
        const auto loader = store.loaders.find(ending);
        if (loader == store.loaders.end()) {
            Log::Error(path, ": nothing here can load a file that ends in \"", ending, "\"");
            return nullptr;
        }
        Asset* asset = loader->second(file);
        if (asset) Add(path, *asset);
        return asset;
    } catch (const std::exception& error) {
        Log::Error(error.what());
        return nullptr;
    }
}

void Assets::Add(std::string path, Asset& asset) {
    asset.path = path;
    Remember(path, asset);
}

void Assets::Remember(const std::string& path, Object& object) { GetStore().loaded[path] = &object; }

void Assets::Clear() {
    Store& store = GetStore();
    for (auto& [path, object] : std::exchange(store.loaded, {}))
        if (object && object->Is<Asset>()) delete object.Get();
    store.broken.clear();
}

} // namespace Zorvan
