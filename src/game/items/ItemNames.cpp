#include "game/items/ItemNames.h"

#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "game/items/descriptions/AutoFillDescription.h"

namespace Zorvan::Game {

namespace {

/// Returns the paths of all content files with the given name, for an error message. Returns the name if there are
/// none.
std::string ListFiles(const std::string& name) {
    std::string files;
    for (const std::string& path : Assets::List("/" + name + ".json")) files += (files.empty() ? "" : " and ") + path;
    return files.empty() ? name : files;
}

} // namespace

void CheckItemName(const std::string& itemName, const Component& itemClass, const Component* sameName) {
    const std::string name = AutoFillDescriptionLibrary::GetAssetName(itemClass);
    if (itemName.empty())
        return Log::Error(ListFiles(name), ": expected a name such as \"card_", name,
                          ".json\"; saves know an item by what follows the underscore");
    if (!sameName || sameName == &itemClass) return;
    const std::string other = AutoFillDescriptionLibrary::GetAssetName(*sameName);
    Log::Error(ListFiles(name), other == name ? "" : " and " + ListFiles(other), ": saves know both as \"", itemName,
               "\"; give one a name of its own, such as card_steady.json");
}

} // namespace Zorvan::Game
