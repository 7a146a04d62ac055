#pragma once

#include <string>

#include "journey/BackendProcess.h"

namespace Zorvan::Game {

class Journey;

/// The way of a new player who plays against a server: registers, proves to be an adult, fights the first battle, and
/// comes back after a restart of the game. Throws Stuck at the first thing that is not as expected.
class OnlineStory {
public:
    /// The server's files lie below the game's own.
    explicit OnlineStory(Journey& journey);

    void Play();

private:
    Journey& journey;
    BackendProcess backend;

    /// Starts the game with its service layer, or ends both as a kill would and starts them again.
    void StartGame();
    void OpenLogin();
    void Register();
    /// Sends the login form and confirms what is shown about the limits for minors.
    void LogIn();
    void ProveAge();
    /// Types into the field that has the keyboard and those after it.
    static void FillIn(std::initializer_list<const char*> entries);
};

} // namespace Zorvan::Game
