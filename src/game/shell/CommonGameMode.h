#pragma once

#include <functional>

#include "tree/domain/GameModeRoot.h"

namespace Zorvan::Game {

class CoverWindow;
class UserGuideMaskPanel;

/// Names the scenes by their numbers in `scenes.json`.
enum class EGameScene { Cover, Title, Home, Dungeon };

/// The game modes of all four scenes derive from this class. It leads from one scene to the next behind the loading
/// window.
class CommonGameModeBranch : public GameModeRootBranch {
    ZORVAN_CLASS(CommonGameModeBranch, GameModeRootBranch)
public:
    static CommonGameModeBranch* Get();

    /// Logs out: it saves the player, leaves no account current and goes to the title.
    virtual void ReturnToTitle();
    /// Returns true once the next scene is about to load.
    bool IsLeaving() const { return isLeaving; }
    /// Returns the lesson that is shown, or null.
    virtual UserGuideMaskPanel* GetGuidePanel() const { return nullptr; }

    /// Returns a seed for the random numbers of a scene, taken from the clock.
    static int NewSeed();
    /// Replaces the clock as the source of seeds, so that a whole session can be repeated. Pass null to go back to the
    /// clock.
    static void SetSeedSource(std::function<int()> source);

protected:
    /// Pauses the game, fades the music out, slides the loading bar from 0 to a share of it, and then loads the scene.
    /// The time is in seconds of real time.
    void LeaveFor(EGameScene scene, float fraction, float seconds);
    void PlayHomeMusic();

private:
    bool isLeaving = false;
};

/// Runs the scene in which the program starts. The window there leads on to the title by itself.
class CoverGameModeBranch : public CommonGameModeBranch {
    ZORVAN_CLASS(CoverGameModeBranch, CommonGameModeBranch)
private:
    Ptr<CoverWindow> coverWindow;
};

} // namespace Zorvan::Game
