#pragma once

#include <cstdint>
#include <string>

#include "service/accounts/screens/kit/UIWindowDialog.h"
#include "service/ui/UiUtil.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

/// Shows loading windows and dialogs for the account screens, and sets up their input fields.
class UiUtil {
    using Shared = OstraCommon::UI::UiUtil;

public:
    using Node = Zorvan::Node;
    using InputField = Zorvan::InputField;

    /// Creates a copy of the account screens' template with this name, as the last child of parent. Returns null if the
    /// template is missing.
    static Node* InstantiateTemplate(const std::string& name, Node* parent);
    template<class T> static T& GetOrAddComponent(Node& node) { return Shared::GetOrAddComponent<T>(node); }

    /// Shows a loading window below parent for destroyTime seconds of game time. If destroyTime is negative, the window
    /// stays until HideLoadingWindow is called. Does nothing if parent is null.
    static void ShowLoadingWindow(Node* parent, float destroyTime);
    static void HideLoadingWindow(Node* parent);

    static UIWindowDialog* ShowDialogWindow(Node* parent, const std::string& title, const std::string& content,
                                            const Action& onConfirm, const Action& onCancel,
                                            DialogOption hideConfirmOrCancel) {
        return UIWindowDialog::ShowDialog(parent, title, content, onConfirm, onCancel, hideConfirmOrCancel);
    }
    static UIWindowDialog* ShowDialogWindow(Node* parent, const std::string& title, const std::string& content,
                                            const LabeledAction& onConfirm, const LabeledAction& onCancel) {
        return UIWindowDialog::ShowNewDialog(parent, title, content, onConfirm, onCancel);
    }

    static void SetInputFieldInvisible(InputField& inputField) { Shared::SetInputFieldPassword(inputField); }
    static void SetInputFieldVisible(InputField& inputField) { Shared::SetInputFieldStandard(inputField); }
    /// Sets the field's text to the first `length` characters of data.
    static void LimitInputFieldLength(InputField& inputField, const std::string& data, std::uint8_t length);
};

} // namespace Quorlimend::Services::Accounts::Utils::UI
