#pragma once

#include <string>

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "service/common/CommonUiUtil.h"

namespace OstraCommon::UI {

using Action = Quorlimend::UI::CommonUiUtil::Action;
/// A button of a dialog: its text, and the action that runs when the player presses it.
using LabeledAction = Quorlimend::UI::CommonUiUtil::Button;
using DialogOption = Quorlimend::UI::CommonUiUtil::DialogOption;

/// The base of dialogs with a title, a text and two buttons. Subclasses define how the dialog closes. Each setter
/// returns the form, so that calls can be chained.
class DialogForm {
public:
    Zorvan::Ptr<Zorvan::Image> titleImage, Background;
    Zorvan::Ptr<Zorvan::AnyLabel> titleText, contentText;
    Zorvan::Ptr<Zorvan::Button> AgreeBtn, DisAgreeBtn;
    /// Content may set these sprites, but nothing uses them.
    Zorvan::Ptr<Zorvan::Sprite> ErrSprite, NormalSprite;
    Action onConfirm, onCancel;

    virtual ~DialogForm() = default;

    void OnClickConfirm() { Answer(onConfirm); }
    void OnClickCancel() { Answer(onCancel); }

    /// Sets the image beside the title, and shows or hides it. The game never calls this.
    DialogForm& SetTitleImage(Zorvan::Sprite* sprite, bool imageActive);
    /// Sets the image behind the whole dialog. The game never calls this.
    DialogForm& SetBackground(Zorvan::Sprite* sprite);
    /// Shows or hides the title. The game never calls this.
    DialogForm& SetTitleActive(bool active);
    DialogForm& SetTitleText(const std::string& text, float lineSpace);
    /// Sets the text of the dialog and the spacing of its lines. The game never calls this.
    DialogForm& SetContentText(const std::string& text, float lineSpace);
    /// Aligns the text. Any value that is not one of the nine anchors centers the text.
    DialogForm& SetContentAnchor(Zorvan::Alignment anchor);
    /// Sets the width of the dialog. The game never calls this.
    DialogForm& SetBgWidth(float width);

protected:
    /// Finds the widgets in the dialog's template and connects the two buttons.
    void BindWidgets(Zorvan::Node& node);
    /// Sets the texts and the actions of the buttons. A short text is centered, and a long one is aligned to the left.
    void Fill(Zorvan::Node& node, const std::string& title, const std::string& content, Action confirm, Action cancel);
    /// Shows the confirm button, the cancel button or both.
    ///
    /// If only the confirm button is visible, the Escape key presses this button. There is one exception: the key does
    /// not press the button if onConfirm is set and onCancel is not.
    void ShowButtons(DialogOption option);
    virtual void Close() = 0;

private:
    void Answer(const Action& action);
};

} // namespace OstraCommon::UI
