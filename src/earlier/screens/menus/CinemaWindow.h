#pragma once

#include "game/screens/UserGuideWindow.h"

namespace Zorvan::Game::Earlier {

class Cinema;
class ConversationWidget;

/// The screen of a scripted scene, which it tells when the player wants to go on.
class CinemaWindow : public SequenceAnimateWindow {
    ZORVAN_CLASS(CinemaWindow, SequenceAnimateWindow)
public:
    Ptr<Cinema> cinema;
    Ptr<ConversationWidget> conversationWidget; ///< May be null.

    void OnCreate() override;
    void ExecuteContinue();

private:
    Ptr<Button> _continueButton;
};

} // namespace Zorvan::Game::Earlier
