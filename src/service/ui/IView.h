#pragma once

#include <any>
#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

namespace OstraCommon::UI {

/// A key that the ViewManager passes to the open views, such as the back button of a phone.
enum class NavigationEvent : std::int32_t { Back, Home, Click, Left, Right, Up, Down };

/// Arguments for showing or hiding a view. Each view defines which ones it uses.
using ViewArguments = std::vector<std::any>;

/// Returns the argument at an index, or nothing if it is missing or not a T. A string literal counts as a std::string.
template<class T> std::optional<T> FindArgument(const ViewArguments& objects, std::size_t index) {
    if (index >= objects.size()) return std::nullopt;
    if (const T* value = std::any_cast<T>(&objects[index])) return *value;
    if constexpr (std::is_same_v<T, std::string>)
        if (const auto* literal = std::any_cast<const char*>(&objects[index])) return *literal;
    return std::nullopt;
}

/// The interface of a screen of the service layer. A view removes itself from the ViewManager when it is destroyed.
class IView {
public:
    /// True after ShowView, and false after HideView.
    bool Active = false;

    virtual ~IView();

    virtual void ShowView(const ViewArguments& objects = {}) = 0;
    virtual void HideView(const ViewArguments& objects = {}) = 0;
    /// Handles a navigation event. Returns true if no other view should get the event.
    virtual bool OnEvent(NavigationEvent navigationEvent) = 0;
};

} // namespace OstraCommon::UI
