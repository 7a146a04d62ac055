#pragma once

#include "service/ui/DialogForm.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

using OstraCommon::UI::Action;
using OstraCommon::UI::DialogOption;
using OstraCommon::UI::LabeledAction;

/// A question or a message of the account flows. It is made for one showing, and destroyed when it is answered. Both
/// ways to show one return null if the template is missing.
class UIWindowDialog final : public Zorvan::Component, public OstraCommon::UI::DialogForm {
    ZORVAN_CLASS(UIWindowDialog, Zorvan::Component)
public:
    /// The buttons keep the labels of the template.
    static UIWindowDialog* ShowDialog(Zorvan::Node* parent, const std::string& title, const std::string& content,
                                      const Action& onConfirm, const Action& onCancel,
                                      DialogOption hideConfirmOrCancel = DialogOption::Both);
    /// A button whose label is empty is left out.
    static UIWindowDialog* ShowNewDialog(Zorvan::Node* parent, const std::string& title, const std::string& content,
                                         const LabeledAction& onConfirm, const LabeledAction& onCancel);

    void OnCreate() override { BindWidgets(GetNode()); }

private:
    void Close() override { GetNode().Destroy(); }
};

} // namespace Quorlimend::Services::Accounts::Utils::UI
