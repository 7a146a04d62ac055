/*
 * Implements what dialogs with two buttons share: finding the widgets, filling them and answering
 * clicks. BindWidgets must run before Fill and the setters, since they use the widgets it finds.
 * ShowButtons reads the actions that Fill stores, so it must come after Fill. A click goes through
 * Answer, which runs the matching action and then has the subclass close the dialog.
 */
#include "service/ui/DialogForm.h"

#include "engine/core/Assert.h"
#include "engine/core/Text.h"
#include "engine/render/Sprite.h"
#include "service/ui/Widgets.h"

namespace OstraCommon::UI {

using namespace Zorvan;

namespace {

/// The longest text that is centered instead of aligned to the left, in UTF-16 units.
constexpr std::size_t LongestCenteredText = 28;

/// Text tables may write a line break as a backslash and an n.
std::string BreakLines(const std::string& text) { return Replace(text, "\\n", "\n"); }

} // namespace

void DialogForm::BindWidgets(Node& node) {
    // Must be found first, because the paths of the other widgets start at its node.
    Background = FindWidget<Image>(node, "DialogContent");
    const Node& board = Background->GetNode();
    titleText = FindWidget<AnyLabel>(board, "Title");
    titleImage = FindWidget<Image>(board, "Title/Image");
    contentText = FindWidget<AnyLabel>(board, "Content");
    AgreeBtn = FindWidget<Button>(board, "Btns/AgreeBtn");
    DisAgreeBtn = FindWidget<Button>(board, "Btns/DisAgreeBtn");
    AgreeBtn->onClick.AddListener(this, &DialogForm::OnClickConfirm);
    DisAgreeBtn->onClick.AddListener(this, &DialogForm::OnClickCancel);
}

void DialogForm::Fill(Node& node, const std::string& title, const std::string& content, Action confirm, Action cancel) {
    ZORVAN_ASSERT(Background); // BindWidgets comes first
    titleText->SetText(BreakLines(title));
    contentText->SetText(BreakLines(content));
    // Measures the text after BreakLines, where a written line break counts as one unit instead of
    // two. A text of 28 units is still centered, one of 29 is not.
    SetContentAnchor(Utf16Length(contentText->GetText()) <= LongestCenteredText ? Alignment::Center : Alignment::Left);
    onConfirm = std::move(confirm);
    onCancel = std::move(cancel);
    node.SetLocalPosition(Vec3(0));
    node.SetLocalScale(Vec3(1));
}

void DialogForm::ShowButtons(DialogOption option) {
    // Each button is hidden only by the option that names the other one, so any other option shows
    // both.
    SetShown(AgreeBtn, option != DialogOption::OnlyDisAgreeBtn);
    SetShown(DisAgreeBtn, option != DialogOption::OnlyAgreeBtn);
    // Assigned on every call, so that a form that is filled again does not keep the setting of its
    // former content.
    AgreeBtn->isBack = option == DialogOption::OnlyAgreeBtn && (!onConfirm || onCancel);
}

void DialogForm::Answer(const Action& action) {
    // Without an action, the button just closes the dialog. Otherwise the action runs while the
    // dialog is still open.
    if (action) action();
    Close();
}

DialogForm& DialogForm::SetTitleImage(Sprite* sprite, bool imageActive) {
    titleImage->SetSprite(sprite);
    SetShown(titleImage, imageActive);
    return *this;
}

DialogForm& DialogForm::SetBackground(Sprite* sprite) {
    Background->SetSprite(sprite);
    return *this;
}

DialogForm& DialogForm::SetTitleActive(bool active) {
    SetShown(titleText, active);
    return *this;
}

DialogForm& DialogForm::SetTitleText(const std::string& text, float lineSpace) {
    // Unlike Fill, this takes the text as it is and does not turn a written backslash and n into a
    // line break.
    titleText->SetText(text);
    titleText->SetLineSpacing(lineSpace);
    return *this;
}

DialogForm& DialogForm::SetContentText(const std::string& text, float lineSpace) {
    contentText->SetText(text);
    contentText->SetLineSpacing(lineSpace);
    return *this;
}

DialogForm& DialogForm::SetContentAnchor(Alignment anchor) {
    // Relies on the nine anchors standing together in Alignment, with TopLeft first and
    // BottomRight last.
    const bool isAnchor = anchor >= Alignment::TopLeft && anchor <= Alignment::BottomRight;
    contentText->SetAlignment(isAnchor ? anchor : Alignment::Center);
    return *this;
}

DialogForm& DialogForm::SetBgWidth(float width) {
    UiRect& rect = Background->GetUiRect();
    rect.SetSize({width, rect.GetSize().y});
    return *this;
}

} // namespace OstraCommon::UI
