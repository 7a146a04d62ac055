#pragma once

#include <string>

#include "engine/ui/Image.h"
#include "framework/widgets/Typewriter.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// Shows one sentence of a conversation, with the name and the portrait of the speaker. The sentence appears letter by
/// letter. A click shows all of it at once, and the next click continues the conversation.
class ConversationWidget : public Widget {
    ZORVAN_CLASS(ConversationWidget, Widget)
public:
    VoidEvent continueEvent; ///< Raised when the player clicks while the whole sentence is shown.
    /// Raised by the ConversationPlayer at the end of the conversation.
    VoidEvent finishedEvent;

    void OnCreate() override;

    /// Shows a portrait on the left side, and hides the one on the right. Pass null to hide both portraits.
    void SetLeftHead(Sprite* value) { SetHeads(value, nullptr); }
    /// Shows a portrait on the right side, and hides the one on the left. Pass null to hide both portraits.
    void SetRightHead(Sprite* value) { SetHeads(nullptr, value); }
    Sprite* GetLeftHead() const;
    Sprite* GetRightHead() const;
    /// Returns the name of the speaker. Nothing calls this function.
    const std::string& GetRoleTitle() const;
    void SetRoleTitle(std::string value);
    /// Returns the sentence that is shown. Nothing calls this function.
    const std::string& GetSentence() const { return _sentenceTypewriter->GetText(); }
    /// Starts to show a new sentence letter by letter. The widget must be active.
    void SetSentence(std::string value);
    /// Sets whether the conversation goes on after this sentence. If it does, a mark appears as soon as the whole
    /// sentence is shown.
    void SetHasNext(bool value);

    void ContinueConversation();
    void ShowNextFlag();
    void RefreshSentence() { Widgets::Hide(_nextFlag); }
    void RefreshHead();

private:
    Ptr<AnyLabel> _roleTitleText;
    Ptr<Typewriter> _sentenceTypewriter;
    /// The portraits of the speakers. To hide a portrait, the widget hides the parent node of its image.
    Ptr<Image> _leftHeadPicture, _rightHeadPicture;
    Ptr<Image> _nextFlag;
    Ptr<Button> _continueButton;

    bool hasNextValue = false, canContinue = false;
    CoroutineTask continueTask{*this};

    void SetHeads(Sprite* left, Sprite* right);
};

} // namespace Zorvan::Game::Earlier
