#pragma once

#include <functional>

#include "tree/domain/GameModeRoot.h"

namespace Zorvan::Game {

class CoverWindow;
class UserGuideMaskPanel;

/// The scenes of the game, by their numbers in the list of scenes.
enum class EGameScene { Cover, Title, Home, Dungeon };

/// What the game modes of all four scenes share: the way from one to the next, behind the loading window.
class CommonGameModeBranch : public GameModeRootBranch {
    ZORVAN_CLASS(CommonGameModeBranch, GameModeRootBranch)
public:
    static CommonGameModeBranch* Get();

    /// After a logout: saves the player, drops the account and goes to the title.
    virtual void ReturnToTitle();
    /// The next scene has been decided on and is about to load.
    bool IsLeaving() const { return isLeaving; }
    /// The panel of the tutorial that is playing, if any.
    virtual UserGuideMaskPanel* GetGuidePanel() const { return nullptr; }

    /// A seed for the random numbers of a scene, taken from the clock.
    static int NewSeed();
    /// Replaces the clock as the source of seeds, so that whole sessions can be repeated; none brings it back.
    static void SetSeedSource(std::function<int()> source);

protected:
    /// Pauses the game, slides the loading bar from 0 to a fraction, in seconds of real time, and then loads the scene.
    void LeaveFor(EGameScene scene, float fraction, float seconds);
    void PlayHomeMusic();
    void StopMusic(float fadeOutSeconds);

private:
    bool isLeaving = false;
};

/// The scene in which the program starts. Its window moves on to the title by itself.
class CoverGameModeBranch : public CommonGameModeBranch {
    ZORVAN_CLASS(CoverGameModeBranch, CommonGameModeBranch)
private:
    Ptr<CoverWindow> coverWindow;
};

} // namespace Zorvan::Game
