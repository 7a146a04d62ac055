#pragma once

#include "earlier/guide/Cinema.h"

namespace Zorvan::Game::Earlier {

class CameraLookEffectPlayer;
class CinemaWindow;
class ConversationPlayer;
class ConversationTable;
class Friend;

/// Welcomes a new player at home: the captain is found on the cushion, then a friend walks up and shows the stations.
class HomeCinema : public Cinema {
    ZORVAN_CLASS(HomeCinema, Cinema)
public:
    void OnCreate() override;
    void PlayFirstHomeCinema();
    void Continue() override;
    /// The friend calls it at the end of its walk.
    void PlayWelcomeConversation();

    /// The sentences of the welcome name these four. Each unlocks the conversation when the camera has arrived.
    void CameraViewGacha();
    void CameraViewEquip();
    void CameraViewDungeon();
    void CameraViewCaptain();

private:
    Ptr<CinemaWindow> _firstHomeCinemaWindow;
    Ptr<CameraLookEffectPlayer> _cameraLook;
    Ptr<ConversationPlayer> _conversationPlayer;
    Ptr<ConversationTable> _conversationFirstHome, _conversationWelcome;
    Ptr<Friend> _welcomeBoySource;

    Ptr<CinemaWindow> firstHomeCinemaWindow;
    Ptr<Friend> welcomeBoy;

    void CameraFirstViewCaptain();
    void PlayFirstHomeConversation();
    void PlayWelcomeMovie();
    void WelcomeFinished();
    void CameraViewTarget(Node& target);
    /// Shows a station and lets the conversation go on there. A station that the room lacks is passed over.
    void TourTo(const Component* station);
    void UnlockConversationPlayer();
};

} // namespace Zorvan::Game::Earlier
