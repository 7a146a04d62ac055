/*
 * Creates dialogs from templates in a fixed order: copy the template, bind its widgets, fill in
 * texts and actions, then choose the visible buttons. The big dialog adds centred content and
 * button labels at the end. Hiding a dialog also destroys its node, so a caller must not use the
 * returned pointer after that.
 */
#include "service/ui/UIWindowDialog.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "service/ui/UiUtil.h"
#include "service/ui/Widgets.h"

namespace OstraCommon::UI {

using namespace Zorvan;

ZORVAN_FIELDS(UIWindowDialog, ErrSprite, NormalSprite);

UIWindowDialog* UIWindowDialog::ShowDialog(Node* parent, const std::string& title, const std::string& content,
                                           const Action& onConfirm, const Action& onCancel,
                                           DialogOption hideConfirmOrCancel) {
    auto* dialog = UiUtil::InstantiateCommonView<UIWindowDialog>(parent);
    if (!dialog) return nullptr;
    dialog->EnsureInitView();
    dialog->Fill(dialog->GetNode(), title, content, onConfirm, onCancel);
    dialog->ShowButtons(hideConfirmOrCancel);
    return dialog;
}

UIWindowDialog* UIWindowDialog::ShowNewDialog(Node* parent, const std::string& title, const std::string& content,
                                              const LabeledAction& onConfirm, const LabeledAction& onCancel,
                                              DialogOption hideConfirmOrCancel) {
    // Looks the template up by name, since InstantiateCommonView would search for "UIWindowDialog"
    // and find the small dialog.
    const Node* prefab = UiUtil::GetViewPrefab(UiUtil::CommonPath, "UIWindowBigDialog");
    auto* dialog = UiUtil::InstantiateView<UIWindowDialog>(prefab, parent);
    if (!dialog) return nullptr;
    dialog->EnsureInitView();
    dialog->Fill(dialog->GetNode(), title, content, onConfirm.second, onCancel.second);
    dialog->SetContentAnchor(Alignment::Center);
    dialog->ShowButtons(hideConfirmOrCancel);
    DealBtnImageText(*dialog->AgreeBtn, onConfirm.first);
    DealBtnImageText(*dialog->DisAgreeBtn, onCancel.first);
    return dialog;
}

void UIWindowDialog::DealBtnImageText(Button& button, const std::string& label) {
    // An empty label leaves the button as the template made it, so only a labelled button needs
    // the children "Image" and "Text". FindWidget throws if one is missing.
    if (label.empty()) return;
    FindWidget(button.GetNode(), "Image")->SetActive(false);
    auto* text = FindWidget<AnyLabel>(button.GetNode(), "Text");
    text->SetText(label);
    SetShown(text, true);
}

int UIWindowDialog::GetVyxAlignment(Alignment anchor) {
    if (anchor < Alignment::TopLeft || anchor > Alignment::BottomRight) anchor = Alignment::Center;
    const int place = static_cast<int>(anchor);
    // The remainder selects the column and the quotient the row. Place 4 gives 2 + 512 = 514, and
    // place 8 gives 4 + 1024 = 1028.
    return (1 << place % 3) + (256 << place / 3);
}

void UIWindowDialog::InitView() {
    BindWidgets(GetNode());
    BaseUIView::InitView();
}

void UIWindowDialog::HideView(const ViewArguments& objects) {
    BaseUIView::HideView(objects);
    // Comes last, because the base class still works with the view while hiding it.
    GetNode().Destroy();
}

} // namespace OstraCommon::UI
