#pragma once

#include <map>
#include <string>

#include "engine/scene/Component.h"

namespace Zorvan::Game {

/// Reports a class of items that saves could not tell from others: one without an item name, or with the one of another
/// class. Pass null for that if there is none.
void CheckItemName(const std::string& itemName, const Component& itemClass, const Component* sameName);

/// Enters a class of items under the name by which saves know them.
template<class C>
void EnterByItemName(std::map<std::string, Ptr<C>>& classes, const std::string& itemName, C& itemClass) {
    const auto known = classes.find(itemName);
    CheckItemName(itemName, itemClass, known == classes.end() ? nullptr : known->second.Get());
    classes[itemName] = &itemClass;
}

} // namespace Zorvan::Game
