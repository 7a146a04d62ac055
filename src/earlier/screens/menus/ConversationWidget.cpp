/*
 * Types out a sentence and decides what a click on it does. SetSentence resets the state, the
 * typewriter's finish event leads to ShowNextFlag, and ContinueConversation handles the clicks.
 * The flag canContinue links them: a click raises continueEvent only while it is set.
 */
#include "earlier/screens/menus/ConversationWidget.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(ConversationWidget) {
    ZORVAN_REQUIRED(_roleTitleText, _sentenceTypewriter, _leftHeadPicture, _rightHeadPicture, _continueButton);
    ZORVAN_OPTIONAL(_nextFlag);
}

void ConversationWidget::OnCreate() {
    _continueButton->onClick.AddListener(this, &ConversationWidget::ContinueConversation);
    _sentenceTypewriter->finishEvent.AddListener(this, &ConversationWidget::ShowNextFlag);
}

Sprite* ConversationWidget::GetLeftHead() const { return _leftHeadPicture->GetSprite(); }
Sprite* ConversationWidget::GetRightHead() const { return _rightHeadPicture->GetSprite(); }

void ConversationWidget::SetHeads(Sprite* left, Sprite* right) {
    _leftHeadPicture->SetSprite(left);
    _rightHeadPicture->SetSprite(right);
    RefreshHead();
}

// The left portrait takes precedence if both images have a sprite.
void ConversationWidget::RefreshHead() {
    Widgets::SetShown(_leftHeadPicture->GetNode().GetParent(), GetLeftHead() != nullptr);
    Widgets::SetShown(_rightHeadPicture->GetNode().GetParent(), !GetLeftHead() && GetRightHead());
}

const std::string& ConversationWidget::GetRoleTitle() const { return _roleTitleText->GetText(); }
void ConversationWidget::SetRoleTitle(std::string value) { _roleTitleText->SetText(std::move(value)); }

void ConversationWidget::SetSentence(std::string value) {
    // Stops a delay left over from the previous sentence, which would otherwise allow a click to
    // skip the new one.
    continueTask.Stop();
    canContinue = false;
    RefreshSentence();
    _sentenceTypewriter->SetText(std::move(value));
}

void ConversationWidget::SetHasNext(bool value) {
    hasNextValue = value;
    // While the sentence is being typed, only the value is stored. ShowNextFlag reads it at the
    // end.
    if (_sentenceTypewriter->IsTypewriting()) return;
    Widgets::SetShown(_nextFlag, value);
    if (value) canContinue = true;
}

void ConversationWidget::ShowNextFlag() {
    constexpr float ReadingSeconds = 0.1f;
    Widgets::SetShown(_nextFlag, hasNextValue);
    // Clicks count only after a short pause: one that comes 0.05 seconds after the end is ignored.
    // This also applies to a sentence without a successor, which merely lacks the mark.
    continueTask.Invoke([this] { canContinue = true; }, ReadingSeconds);
}

void ConversationWidget::ContinueConversation() {
    if (_sentenceTypewriter->IsTypewriting()) {
        canContinue = false;
        // Show the whole sentence at once. Typing types at most one letter per frame, so a higher speed would hardly
        // help.
        _sentenceTypewriter->FinishTypewrite();
    } else if (std::exchange(canContinue, false)) {
        continueEvent.Invoke();
    }
}

} // namespace Zorvan::Game::Earlier
