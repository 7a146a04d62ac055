#pragma once

#include "service/ui/DialogForm.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

using OstraCommon::UI::Action;
using OstraCommon::UI::DialogOption;
using OstraCommon::UI::LabeledAction;

/// A dialog of the account screens with a message and up to two buttons. Pressing a button destroys the dialog.
class UIWindowDialog final : public Zorvan::Component, public OstraCommon::UI::DialogForm {
    ZORVAN_CLASS(UIWindowDialog, Zorvan::Component)
public:
    /// Shows a dialog whose buttons keep the labels of the template. Returns null if the template is missing.
    static UIWindowDialog* ShowDialog(Zorvan::Node* parent, const std::string& title, const std::string& content,
                                      const Action& onConfirm, const Action& onCancel,
                                      DialogOption hideConfirmOrCancel = DialogOption::Both);
    /// Shows a dialog whose buttons get new labels. A button with an empty label is hidden. Returns null if the
    /// template is missing.
    static UIWindowDialog* ShowNewDialog(Zorvan::Node* parent, const std::string& title, const std::string& content,
                                         const LabeledAction& onConfirm, const LabeledAction& onCancel);

    void OnCreate() override { BindWidgets(GetNode()); }

private:
    void Close() override { GetNode().Destroy(); }
};

} // namespace Quorlimend::Services::Accounts::Utils::UI
