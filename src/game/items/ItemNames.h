#pragma once

#include <map>
#include <string>

#include "engine/scene/Component.h"

namespace Zorvan::Game {

/// Saved games identify a class of items by its item name. Logs an error if the class has no item name, or if another
/// class has the same one. `sameName` is that other class, or null.
void CheckItemName(const std::string& itemName, const Component& itemClass, const Component* sameName);

/// Adds a class of items to the map. The key is the name by which saves refer to the class.
template<class C>
void EnterByItemName(std::map<std::string, Ptr<C>>& classes, const std::string& itemName, C& itemClass) {
    const auto known = classes.find(itemName);
    CheckItemName(itemName, itemClass, known == classes.end() ? nullptr : known->second.Get());
    classes[itemName] = &itemClass;
}

} // namespace Zorvan::Game
