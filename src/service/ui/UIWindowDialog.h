#pragma once

#include "service/ui/BaseUIView.h"
#include "service/ui/DialogForm.h"

namespace OstraCommon::UI {

/// A question or a message with up to two answers. It is made for one showing, and destroyed when it is answered or
/// hidden. Both ways to show one return null if the template is missing.
class UIWindowDialog final : public BaseUIView, public DialogForm {
    ZORVAN_CLASS(UIWindowDialog, BaseUIView)
public:
    /// Shows the small dialog, whose buttons have icons.
    static UIWindowDialog* ShowDialog(Zorvan::Node* parent, const std::string& title, const std::string& content,
                                      const Action& onConfirm, const Action& onCancel,
                                      DialogOption hideConfirmOrCancel = DialogOption::Both);
    /// Shows the big dialog. A button whose label is empty keeps its icon.
    static UIWindowDialog* ShowNewDialog(Zorvan::Node* parent, const std::string& title, const std::string& content,
                                         const LabeledAction& onConfirm, const LabeledAction& onCancel,
                                         DialogOption hideConfirmOrCancel = DialogOption::Both);

    /// Returns the rich-text code of an anchor: 1, 2 or 4 from left to right, plus 256, 512 or 1024 from the top down.
    static int GetVyxAlignment(Zorvan::Alignment anchor);

    void InitView() override;
    void HideView(const ViewArguments& objects = {}) override;

private:
    static void DealBtnImageText(Zorvan::Button& button, const std::string& label);
    void Close() override { HideView(); }
};

} // namespace OstraCommon::UI
