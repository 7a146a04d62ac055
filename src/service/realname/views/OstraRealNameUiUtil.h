#pragma once

#include "engine/scene/Node.h"
#include "service/ui/UiUtil.h"

namespace OstraRealName::UI {

/// Finds and makes the canvas of the identity check, and the views on it. The canvas outlives all scenes. A view is the
/// child that is named after its class.
class OstraRealNameUiUtil {
public:
    using Node = Zorvan::Node;

    /// The folder of the templates.
    static constexpr const char* AdapterPath = "RealName";

    /// Makes the canvas when there is none. Throws a std::runtime_error if its template is missing.
    static Node& GetRealNameCanvas();
    /// Returns null while there is no canvas.
    static Node* FindRealNameCanvas();

    /// These three make a view that is missing, and return null if its template is missing too.
    template<class T> static T* GetView() { return GetRealNameView<T>(GetRealNameCanvas()); }
    template<class T> static T* GetRealNameView(Node& parent) {
        const Node* present = OstraCommon::UI::FindLivingChild(parent, Zorvan::TypeOf<T>.GetName());
        return present ? present->Get<T>() : InstantiateRealNameView<T>(&parent);
    }
    template<class T> static T* InstantiateRealNameView(Node* parent = nullptr) {
        using OstraCommon::UI::UiUtil;
        return UiUtil::InstantiateView<T>(UiUtil::GetViewPrefab<T>(AdapterPath), parent);
    }

    /// Returns the view if it is on the screen, and makes nothing.
    template<class T> static T* FindShownView() {
        const Node* canvas = FindRealNameCanvas();
        const Node* view = canvas ? OstraCommon::UI::FindLivingChild(*canvas, Zorvan::TypeOf<T>.GetName()) : nullptr;
        return view && view->IsActiveInHierarchy() ? view->Get<T>() : nullptr;
    }
    /// Whether a view or a dialog on the canvas waits for the player.
    static bool IsAnyViewOpen();
    /// Hides all that the canvas shows, the info button included. No action of a dialog runs.
    static void HideAll();
};

} // namespace OstraRealName::UI
