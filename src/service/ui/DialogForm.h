#pragma once

#include <string>

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "service/common/CommonUiUtil.h"

namespace OstraCommon::UI {

using Action = Quorlimend::UI::CommonUiUtil::Action;
/// The label of a button and what it does.
using LabeledAction = Quorlimend::UI::CommonUiUtil::Button;
using DialogOption = Quorlimend::UI::CommonUiUtil::DialogOption;

/// What the dialogs of the common kit and of the account screens share: a title, a text and two answers. A dialog's
/// component derives from it and says how the dialog closes. The setters return the form, so that calls can be chained.
class DialogForm {
public:
    Zorvan::Ptr<Zorvan::Image> titleImage, Background;
    Zorvan::Ptr<Zorvan::AnyLabel> titleText, contentText;
    Zorvan::Ptr<Zorvan::Button> AgreeBtn, DisAgreeBtn;
    /// Backgrounds that a template may offer to callers of SetBackground.
    Zorvan::Ptr<Zorvan::Sprite> ErrSprite, NormalSprite;
    Action onConfirm, onCancel;

    virtual ~DialogForm() = default;

    void OnClickConfirm() { Answer(onConfirm); }
    void OnClickCancel() { Answer(onCancel); }

    DialogForm& SetTitleImage(Zorvan::Sprite* sprite, bool imageActive);
    DialogForm& SetBackground(Zorvan::Sprite* sprite);
    DialogForm& SetTitleActive(bool active);
    DialogForm& SetTitleText(const std::string& text, float lineSpace);
    DialogForm& SetContentText(const std::string& text, float lineSpace);
    /// Aligns the text. A value that is none of the nine anchors centers it.
    DialogForm& SetContentAnchor(Zorvan::Alignment anchor);
    DialogForm& SetBgWidth(float width);

protected:
    /// Finds the widgets below the dialog's node and wires the two buttons.
    void BindWidgets(Zorvan::Node& node);
    /// Sets the texts and the answers. A short text is centered, and a long one begins at the left.
    void Fill(Zorvan::Node& node, const std::string& title, const std::string& content, Action confirm, Action cancel);
    /// Escape presses an only button that does nothing but close the dialog. If closing takes an action, the caller
    /// gives that for both answers.
    void ShowButtons(DialogOption option);
    virtual void Close() = 0;

private:
    void Answer(const Action& action);
};

} // namespace OstraCommon::UI
