#pragma once

#include "service/ui/BaseUIView.h"
#include "service/ui/DialogForm.h"

namespace OstraCommon::UI {

/// A dialog with a message and up to two buttons. Each dialog is shown once, and is destroyed when the player answers
/// or HideView is called. ShowDialog and ShowNewDialog return null if the template is missing.
class UIWindowDialog final : public BaseUIView, public DialogForm {
    ZORVAN_CLASS(UIWindowDialog, BaseUIView)
public:
    /// Shows the small dialog, whose buttons have icons.
    static UIWindowDialog* ShowDialog(Zorvan::Node* parent, const std::string& title, const std::string& content,
                                      const Action& onConfirm, const Action& onCancel,
                                      DialogOption hideConfirmOrCancel = DialogOption::Both);
    /// Shows the big dialog. A button shows its label, or an icon if the label is empty.
    static UIWindowDialog* ShowNewDialog(Zorvan::Node* parent, const std::string& title, const std::string& content,
                                         const LabeledAction& onConfirm, const LabeledAction& onCancel,
                                         DialogOption hideConfirmOrCancel = DialogOption::Both);

    /// Returns the number that stands for an anchor in rich texts: 1, 2 or 4 from left to right, plus 256, 512 or 1024
    /// from top to bottom. The game never calls this.
    static int GetVyxAlignment(Zorvan::Alignment anchor);

    void InitView() override;
    void HideView(const ViewArguments& objects = {}) override;

private:
    static void DealBtnImageText(Zorvan::Button& button, const std::string& label);
    void Close() override { HideView(); }
};

} // namespace OstraCommon::UI
