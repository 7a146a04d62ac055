#pragma once

#include <string>

#include "engine/ui/Image.h"
#include "framework/widgets/Typewriter.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// Shows who speaks, with a portrait on the left or the right, and types what he says. A press on its button first
/// completes the sentence, and then goes on.
class ConversationWidget : public Widget {
    ZORVAN_CLASS(ConversationWidget, Widget)
public:
    VoidEvent continueEvent;
    VoidEvent finishedEvent; ///< Whoever plays the conversation raises it.

    void OnCreate() override;

    /// Each shows a portrait on its side and none on the other. Pass null for none at all.
    void SetLeftHead(Sprite* value) { SetHeads(value, nullptr); }
    void SetRightHead(Sprite* value) { SetHeads(nullptr, value); }
    Sprite* GetLeftHead() const;
    Sprite* GetRightHead() const;
    const std::string& GetRoleTitle() const;
    void SetRoleTitle(std::string value);
    const std::string& GetSentence() const { return _sentenceTypewriter->GetText(); }
    /// Begins to type it. The widget must be shown.
    void SetSentence(std::string value);
    /// Says whether more follows, which a mark shows once the sentence is complete.
    void SetHasNext(bool value);

    void ContinueConversation();
    void ShowNextFlag();
    void RefreshSentence() { Widgets::Hide(_nextFlag); }
    void RefreshHead();

private:
    Ptr<AnyLabel> _roleTitleText;
    Ptr<Typewriter> _sentenceTypewriter;
    Ptr<Image> _leftHeadPicture, _rightHeadPicture; ///< It shows and hides their parents.
    Ptr<Image> _nextFlag;
    Ptr<Button> _continueButton;

    bool hasNextValue = false, canContinue = false;
    CoroutineTask continueTask{*this};

    void SetHeads(Sprite* left, Sprite* right);
};

} // namespace Zorvan::Game::Earlier
