#include "service/accounts/screens/kit/UIWindowDialog.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "service/accounts/screens/kit/UiUtil.h"
#include "service/ui/Widgets.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

ZORVAN_FIELDS(UIWindowDialog, ErrSprite, NormalSprite);

namespace {

void LabelDialogButton(Zorvan::Button* button, const std::string& label) {
    button->GetNode().GetBelow<Zorvan::AnyLabel>()->SetText(label);
    OstraCommon::UI::SetShown(button, !label.empty());
}

} // namespace

UIWindowDialog* UIWindowDialog::ShowDialog(Zorvan::Node* parent, const std::string& title, const std::string& content,
                                           const Action& onConfirm, const Action& onCancel,
                                           DialogOption hideConfirmOrCancel) {
    Zorvan::Node* node = UiUtil::InstantiateTemplate("window_dialog", parent);
    if (!node) return nullptr;
    auto& dialog = UiUtil::GetOrAddComponent<UIWindowDialog>(*node);
    dialog.Fill(*node, title, content, onConfirm, onCancel);
    dialog.ShowButtons(hideConfirmOrCancel);
    return &dialog;
}

UIWindowDialog* UIWindowDialog::ShowNewDialog(Zorvan::Node* parent, const std::string& title,
                                              const std::string& content, const LabeledAction& onConfirm,
                                              const LabeledAction& onCancel) {
    UIWindowDialog* dialog = ShowDialog(parent, title, content, onConfirm.second, onCancel.second);
    if (!dialog) return nullptr;
    LabelDialogButton(dialog->AgreeBtn, onConfirm.first);
    LabelDialogButton(dialog->DisAgreeBtn, onCancel.first);
    return dialog;
}

} // namespace Quorlimend::Services::Accounts::Utils::UI
