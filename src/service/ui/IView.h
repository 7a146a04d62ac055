#pragma once

#include <any>
#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

namespace OstraCommon::UI {

/// A key that the ViewManager offers to the open views, such as the back button of a phone.
enum class NavigationEvent : std::int32_t { Back, Home, Click, Left, Right, Up, Down };

/// What a view is shown or hidden with. Each view says which arguments it understands.
using ViewArguments = std::vector<std::any>;

/// Returns the argument at an index if it is there and is a T. A string literal counts as a std::string.
template<class T> std::optional<T> FindArgument(const ViewArguments& objects, std::size_t index) {
    if (index >= objects.size()) return std::nullopt;
    if (const T* value = std::any_cast<T>(&objects[index])) return *value;
    if constexpr (std::is_same_v<T, std::string>)
        if (const auto* literal = std::any_cast<const char*>(&objects[index])) return *literal;
    return std::nullopt;
}

/// A screen of the service layer, as the ViewManager knows it. A view that is freed leaves the manager by itself.
class IView {
public:
    /// True from a ShowView until the next HideView.
    bool Active = false;

    virtual ~IView();

    virtual void ShowView(const ViewArguments& objects = {}) = 0;
    virtual void HideView(const ViewArguments& objects = {}) = 0;
    /// Returns true if the view consumed the event.
    virtual bool OnEvent(NavigationEvent navigationEvent) = 0;
};

} // namespace OstraCommon::UI
