#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Scenes.h"
#include "service/ui/UIWindowDialog.h"
#include "service/ui/Widgets.h"

namespace Zorvan {
class InputField;
}

namespace OstraCommon::UI {

/// Finds the templates of service screens, creates views from them, and shows loading indicators and dialogs.
class UiUtil {
public:
    using Node = Zorvan::Node;

    /// The folder with the templates that all service screens share.
    static constexpr const char* CommonPath = "Common";

    /// Returns the template that the PrefabAdapter in the folder adapterPath lists for a view. Returns null if there is
    /// none.
    static Node* GetViewPrefab(const std::string& adapterPath, std::string_view viewName);
    template<class T> static Node* GetViewPrefab(const std::string& adapterPath) {
        return GetViewPrefab(adapterPath, Zorvan::TypeOf<T>.GetName());
    }

    /// Copies a template and names the copy after T. Returns the component of type T on the copy, and adds the
    /// component if the template has none. Returns null if the template is null.
    template<class T> static T* InstantiateView(const Node* prefab, Node* parent) {
        if (!prefab) return nullptr;
        Node& node = Zorvan::Instantiate(*prefab, parent);
        node.name = std::string(Zorvan::TypeOf<T>.GetName());
        return &GetOrAddComponent<T>(node);
    }
    template<class T> static T* InstantiateCommonView(Node* parent = nullptr) {
        return InstantiateView<T>(GetViewPrefab<T>(CommonPath), parent);
    }
    /// Returns the view of type T below parent. Creates the view if there is none. Returns null if the template of the
    /// view is missing.
    template<class T> static T* GetCommonView(Node& parent) {
        const Node* present = FindLivingChild(parent, Zorvan::TypeOf<T>.GetName());
        return present ? present->Get<T>() : InstantiateCommonView<T>(&parent);
    }

    template<class T> static T& GetOrAddComponent(Node& node) {
        T* present = node.Get<T>();
        return present ? *present : node.Add<T>();
    }

    static void ShowLoadingWindow(Node* parent, float destroyTime);
    static void HideLoadingWindow(Node* parent);
    static UIWindowDialog* ShowDialogWindow(Node* parent, const std::string& title, const std::string& content,
                                            const Action& onConfirm, const Action& onCancel,
                                            DialogOption hideConfirmOrCancel = DialogOption::Both);
    static UIWindowDialog* ShowDialogWindow(Node* parent, const std::string& title, const std::string& content,
                                            const LabeledAction& onConfirm, const LabeledAction& onCancel,
                                            DialogOption hideConfirmOrCancel = DialogOption::Both);

    /// Makes the field show dots instead of its text.
    static void SetInputFieldPassword(Zorvan::InputField& inputField);
    /// Makes the field show its text.
    static void SetInputFieldStandard(Zorvan::InputField& inputField);
};

} // namespace OstraCommon::UI
