#pragma once

#include "earlier/guide/Cinema.h"

namespace Zorvan::Game::Earlier {

class CameraLookEffectPlayer;
class CinemaWindow;
class ConversationPlayer;
class ConversationTable;
class Friend;

/// The scene that welcomes a new player at home. The camera shows the captain, and then a friend arrives and presents
/// the stations.
class HomeCinema : public Cinema {
    ZORVAN_CLASS(HomeCinema, Cinema)
public:
    void OnCreate() override;
    void PlayFirstHomeCinema();
    void Continue() override;
    /// Starts the conversation with the friend. Called when the friend has arrived.
    void PlayWelcomeConversation();

    /// Moves the camera to the station for the gacha. The welcome conversation calls this function by name.
    void CameraViewGacha();
    /// Moves the camera to the station for equipment. The welcome conversation calls this function by name.
    void CameraViewEquip();
    /// Moves the camera to the station for the dungeon. The welcome conversation calls this function by name.
    void CameraViewDungeon();
    /// Moves the camera to the captain. The welcome conversation calls this function by name.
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
    /// Moves the camera to a station, and then unlocks the conversation. If `station` is null, unlocks the conversation
    /// at once.
    void TourTo(const Component* station);
    void UnlockConversationPlayer();
};

} // namespace Zorvan::Game::Earlier
