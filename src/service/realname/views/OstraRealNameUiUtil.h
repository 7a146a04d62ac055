#pragma once

#include "engine/scene/Node.h"
#include "service/ui/UiUtil.h"

namespace OstraRealName::UI {

/// Finds or creates the canvas of the identity views and the views on it. The canvas survives changes of the scene.
/// Each view is a child of the canvas and has the name of its class.
class OstraRealNameUiUtil {
public:
    using Node = Zorvan::Node;

    /// The folder with the templates of the identity views.
    static constexpr const char* AdapterPath = "RealName";

    /// Returns the canvas of the identity views. Creates the canvas if there is none. Throws a std::runtime_error if
    /// its template is missing.
    static Node& GetRealNameCanvas();
    /// Returns the canvas of the identity views, or null if there is none.
    static Node* FindRealNameCanvas();

    /// Returns the view of type T. Creates the view if the canvas has none. Returns null if the template of the view is
    /// missing.
    template<class T> static T* GetView() { return GetRealNameView<T>(GetRealNameCanvas()); }
    template<class T> static T* GetRealNameView(Node& parent) {
        const Node* present = OstraCommon::UI::FindLivingChild(parent, Zorvan::TypeOf<T>.GetName());
        return present ? present->Get<T>() : InstantiateRealNameView<T>(&parent);
    }
    template<class T> static T* InstantiateRealNameView(Node* parent = nullptr) {
        using OstraCommon::UI::UiUtil;
        return UiUtil::InstantiateView<T>(UiUtil::GetViewPrefab<T>(AdapterPath), parent);
    }

    /// Returns the view of type T if it is visible, and otherwise null. Never creates a view.
    template<class T> static T* FindShownView() {
        const Node* canvas = FindRealNameCanvas();
        const Node* view = canvas ? OstraCommon::UI::FindLivingChild(*canvas, Zorvan::TypeOf<T>.GetName()) : nullptr;
        return view && view->IsActiveInHierarchy() ? view->Get<T>() : nullptr;
    }
    /// Whether one of the identity views or their dialogs is waiting for the player.
    static bool IsAnyViewOpen();
    /// Hides all identity views and their dialogs, including the info button. The actions of open dialogs don't run.
    static void HideAll();
};

} // namespace OstraRealName::UI
