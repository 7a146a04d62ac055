#pragma once

#include <functional>

#include "tree/domain/GameModeRoot.h"

namespace Zorvan::Game {

class CoverWindow;
class UserGuideMaskPanel;

/// The scenes of the game. The values are the indexes of the scenes in `scenes.json`.
enum class EGameScene { Cover, Title, Home, Dungeon };

/// Base class for the game modes of all four scenes. It changes from one scene to another while the loading window is
/// shown.
class CommonGameModeBranch : public GameModeRootBranch {
    ZORVAN_CLASS(CommonGameModeBranch, GameModeRootBranch)
public:
    static CommonGameModeBranch* Get();

    /// Logs out: saves the player, resets the current account and loads the title.
    virtual void ReturnToTitle();
    /// Returns true if LeaveFor was called, so that another scene will be loaded soon.
    bool IsLeaving() const { return isLeaving; }
    /// Returns the tutorial that is currently shown, or null.
    virtual UserGuideMaskPanel* GetGuidePanel() const { return nullptr; }

    /// Returns a seed for the random numbers of a scene. It is the current time, unless SetSeedSource was called.
    static int NewSeed();
    /// Sets the function from which NewSeed gets its seeds. With fixed seeds, a whole session can be repeated. Pass
    /// null to use the current time again.
    static void SetSeedSource(std::function<int()> source);

protected:
    /// Pauses the game and shows the loading window. During the given seconds of real time, the music fades out and the
    /// loading bar moves from 0 to `fraction`. Then the scene is loaded.
    void LeaveFor(EGameScene scene, float fraction, float seconds);
    void PlayHomeMusic();

private:
    bool isLeaving = false;
};

/// The game mode of the first scene. The window of this scene loads the title screen by itself.
class CoverGameModeBranch : public CommonGameModeBranch {
    ZORVAN_CLASS(CoverGameModeBranch, CommonGameModeBranch)
private:
    Ptr<CoverWindow> coverWindow;
};

} // namespace Zorvan::Game
