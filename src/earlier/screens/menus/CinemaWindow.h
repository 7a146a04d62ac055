#pragma once

#include "game/screens/UserGuideWindow.h"

namespace Zorvan::Game::Earlier {

class Cinema;
class ConversationWidget;

/// The window that is shown during a scripted scene. When the player clicks to go on, the window calls
/// Cinema::Continue.
class CinemaWindow : public SequenceAnimateWindow {
    ZORVAN_CLASS(CinemaWindow, SequenceAnimateWindow)
public:
    Ptr<Cinema> cinema;
    Ptr<ConversationWidget> conversationWidget; ///< Shows what the characters in the scene say. May be null.

    void OnCreate() override;
    void ExecuteContinue();

private:
    Ptr<Button> _continueButton;
};

} // namespace Zorvan::Game::Earlier
