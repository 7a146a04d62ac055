#pragma once

#include <memory>

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class GameService;

/// The hub between the game and the maker's service: it boots the service, starts its login and turns the outcome into
/// the current account. Without a service the game is played with local accounts.
class QuorliCentral : public Leaf {
    ZORVAN_CLASS(QuorliCentral, Leaf)
public:
    QuorliCentral();
    static QuorliCentral* Get();
    /// The service of game instances that are made from now on; none for no service.
    static void Install(std::shared_ptr<GameService> service);

    /// Starts the boot, which goes on in the background.
    void Construct() override;
    bool IsConstructed() const { return state == State::Ready; }
    bool HasBootFailed() const { return state == State::Failed; }
    bool IsBooting() const { return state == State::Booting; }
    /// Raised each time a boot has failed.
    CallbackList<> bootFailedEvent;
    /// Raised when a login was undone because the player's profile did not arrive.
    CallbackList<> profileFailedEvent;
    /// Whether the title's login button leads to the service, and not to the local panel.
    bool IsUseQuorliLogin() const;
    GameService& GetSdk() const { return *_sdk; }

    /// After a failed boot this boots again first.
    void Login();
    void Logout();
    void ShowAccount();
    /// Looks the questionnaire up and opens it in the browser. A failed look-up opens nothing.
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
