#pragma once

#include <string>

#include "journey/Traveller.h"

namespace Zorvan::Game::Earlier {

class Character;
class CharacterPlayerController;
class InteractiveTrigger;
enum class CultivationType;

/// The ways between the scenes of the earlier game, each taken as a player takes it. All throw Stuck when they do not
/// arrive.
class Voyage : public Traveller {
public:
    std::string pictureFolder; ///< Unless it is empty, each station saves a picture there.

    /// Prints a station, and saves its picture if there is a folder for it.
    void Reach(const std::string& station) const;
    /// Throws Stuck unless something is so.
    static void Expect(bool isSo, const std::string& what);

    /// Starts the program, or ends it as a kill would and starts it again, and waits for the title.
    void Start();
    // These lead from the title into the game.
    void Register();
    void LogIn();
    void QuickStart();
    // These begin at home.
    void UseStation(CultivationType type);
    void EnterDungeon();
    void LogOut();
    /// Presses Escape until the player can walk again.
    void CloseWindows();

    static bool IsLoading();
    static bool IsAtTitle();
    static bool IsAtHome();
    static bool IsInDungeon();
    /// Returns whether the figure at home obeys and no window is open.
    static bool IsFreeAtHome();
    /// Names the scene, or in a run the room.
    static std::string TellPlace();

    /// Goes on in a lesson, a cinema or a conversation. Returns false when none waits for that.
    static bool PressOn();
    /// Gives one frame's input for walking up to a trigger and using it. Returns true once the button is down.
    static bool Use(const Character& walker, CharacterPlayerController& controller, const InteractiveTrigger& trigger);

private:
    /// Opens a form of the title, agreeing to the terms on the way, and sends it.
    void FillIn(const std::string& button, std::initializer_list<const char*> entries);
    void WaitForArrival();
};

} // namespace Zorvan::Game::Earlier
