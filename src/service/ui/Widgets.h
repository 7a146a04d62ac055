#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/scene/Node.h"

namespace OstraCommon::UI {

/// Returns the node at a path below another, or its component of type T. This is how views bind the widgets of their
/// templates. Throws a std::runtime_error that names the place if the template lacks the widget.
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

/// Returns the child of that name, or null. A child that was destroyed in this frame is still there, but does not
/// count.
inline Zorvan::Node* FindLivingChild(const Zorvan::Node& parent, std::string_view name) {
    for (Zorvan::Node* child = parent.GetFirstChild(); child; child = child->GetNextSibling())
        if (child->name == name && !child->IsDoomed()) return child;
    return nullptr;
}

/// Switches the node of a widget on or off.
inline void SetShown(Zorvan::Component* widget, bool isShown) { widget->GetNode().SetActive(isShown); }

} // namespace OstraCommon::UI
