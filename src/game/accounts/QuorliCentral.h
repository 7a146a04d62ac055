#pragma once

#include <memory>

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class GameService;

/// Connects the game with its online service: starts the service, logs the user in and makes the user's account
/// current. Without a service, the game is played with local accounts.
class QuorliCentral : public Leaf {
    ZORVAN_CLASS(QuorliCentral, Leaf)
public:
    CallbackList<> bootFailedEvent; ///< Raised each time the service has failed to start.
    /// Raised when a login was undone because the player's profile did not arrive.
    CallbackList<> profileFailedEvent;
    CallbackList<> questionnaireFailedEvent; ///< Raised when the questionnaire could not be looked up or opened.

    QuorliCentral();
    static QuorliCentral* Get();
    /// Sets the service for game instances that are made from now on. Pass null for none.
    static void Install(std::shared_ptr<GameService> service);

    /// Also starts the service in the background.
    void Construct() override;
    bool IsConstructed() const { return state == State::Ready; }
    bool HasBootFailed() const { return state == State::Failed; }
    bool IsBooting() const { return state == State::Booting; }
    /// Returns true if the login button of the title opens the login of the service. Otherwise the button opens the
    /// login for local accounts.
    bool IsUseQuorliLogin() const;
    GameService& GetSdk() const { return *_sdk; }

    /// Shows the login of the service. If the service has failed to start, it is started again first.
    void Login();
    void Logout();
    void ShowAccount();
    /// Opens the questionnaire in the browser, if the service has one.
    void OpenQuestionnaire();

    void LoginFinished(bool isSuccess);
    void LogoutFinished(bool isLogout);

private:
    enum class State { Idle, Booting, Ready, Failed };

    std::shared_ptr<GameService> _sdk;
    State state = State::Idle;

    Routine Boot();
    Routine RunLogin();
    Routine EnterWithProfile();
    Routine RunQuestionnaire();
};

} // namespace Zorvan::Game
