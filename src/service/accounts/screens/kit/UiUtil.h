#pragma once

#include <cstdint>
#include <string>

#include "service/accounts/screens/kit/UIWindowDialog.h"
#include "service/ui/UiUtil.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

/// The everyday steps of the account screens: loading windows, dialogs and input fields.
class UiUtil {
    using Shared = OstraCommon::UI::UiUtil;

public:
    using Node = Zorvan::Node;
    using InputField = Zorvan::InputField;

    /// Copies one of the account templates to the last place below a parent, where it lies on top, and gives the copy
    /// the template's name. Returns null if the template is missing.
    static Node* InstantiateTemplate(const std::string& name, Node* parent);
    template<class T> static T& GetOrAddComponent(Node& node) { return Shared::GetOrAddComponent<T>(node); }

    /// Shows the parent's one loading window for so many seconds of game time from now. With a negative time it stays
    /// until it is hidden. Without a parent nothing is shown.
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
    /// Gives the field the first characters of a text.
    static void LimitInputFieldLength(InputField& inputField, const std::string& data, std::uint8_t length);
};

} // namespace Quorlimend::Services::Accounts::Utils::UI
