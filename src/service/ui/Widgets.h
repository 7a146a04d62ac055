#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/scene/Node.h"

namespace OstraCommon::UI {

/// Returns the node at a path below parent. If T is a component, returns the component on that node. Views use this to
/// find the widgets in their templates. Throws a std::runtime_error that names the path if there is no such widget.
template<class T = Zorvan::Node> T* FindWidget(const Zorvan::Node& parent, std::string_view path) {
    Zorvan::Node* node = parent.FindChild(path);
    T* widget = nullptr;
    if constexpr (std::is_same_v<T, Zorvan::Node>)
        widget = node;
    else if (node)
        widget = node->Get<T>();
    if (!widget)
        throw std::runtime_error(parent.GetPath() + "/" + std::string(path) + ": expected a " +
                                 std::string(Zorvan::TypeOf<T>.GetName()));
    return widget;
}

/// Returns the child with this name, or null. Ignores children that were destroyed in this frame.
inline Zorvan::Node* FindLivingChild(const Zorvan::Node& parent, std::string_view name) {
    for (Zorvan::Node* child = parent.GetFirstChild(); child; child = child->GetNextSibling())
        if (child->name == name && !child->IsDoomed()) return child;
    return nullptr;
}

/// Activates or deactivates the node of a widget.
inline void SetShown(Zorvan::Component* widget, bool isShown) { widget->GetNode().SetActive(isShown); }

} // namespace OstraCommon::UI
