#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "engine/content/Assets.h"
#include "framework/actors/GameMode.h"

namespace Zorvan::Game {
class LoadingWindow;
}

namespace Zorvan::Game::Earlier {

class SoundPlayer;

/// Numbers the scenes of the earlier game as its list of scenes does.
enum class EarlierScene { Cover, Title, Home, Dungeon };

/// Describes one released version of the game.
struct GameVersionData {
    std::string versionText;

    static void Describe(RecordBuilder<GameVersionData>& record);
};

/// Lists all versions of the game, the oldest first. A version's place in the list is its id.
class ArchiveVersionDataList : public Asset {
    ZORVAN_CLASS(ArchiveVersionDataList, Asset)
public:
    std::vector<GameVersionData> versionData;

    int GetLatestVersionId() const { return static_cast<int>(versionData.size()) - 1; }
    const GameVersionData& GetLatestVersion() const { return GetVersion(GetLatestVersionId()); }
    const GameVersionData& GetVersion(int id) const { return versionData.at(static_cast<std::size_t>(id)); }
};

/// Holds what developers switch on for themselves.
class ProjectConfig : public Asset {
    ZORVAN_CLASS(ProjectConfig, Asset)
public:
    bool showDebugInfo = true;
};

/// What the game modes of all four scenes share: they start the game instance, and lead to the next scene behind the
/// loading window.
class ZorvanGameModeBase : public GameMode {
    ZORVAN_CLASS(ZorvanGameModeBase, GameMode)
public:
    Ptr<ArchiveVersionDataList> gameVersionDataList;
    Ptr<ProjectConfig> projectConfig;

    /// Returns the mode that the first player is in, or null.
    static ZorvanGameModeBase* GetInstance();

    virtual SoundPlayer* GetClickSoundPlayer() const { return nullptr; }
    virtual LoadingWindow* GetLoadingWindow() const { return nullptr; }
    /// Starts the game instance, records the version and makes this the mode of every player. Overrides call it first.
    virtual void InitGame();

    /// Returns true once the next scene is decided on. A mode that is leaving ignores further requests to leave.
    bool IsLeaving() const { return isLeaving; }
    /// Follows a logout, while the account is still current. A mode that is leaving only makes the title its goal.
    void LoggedOut();
    /// Slides the loading bar from 0 to a fraction, in seconds of real time, and then loads the scene.
    void LeaveFor(EarlierScene scene, float fraction, float seconds);

protected:
    bool isLeaving = false;

    /// Saves the player and goes to the title, which ends the controller.
    virtual void ReturnToTitle();
    /// Pauses the game, and leaves as LeaveFor does.
    void LeavePausedFor(EarlierScene scene, float fraction, float seconds);
    static void StopMusic(float fadeOutSeconds);

private:
    EarlierScene nextScene = EarlierScene::Title;
    bool isLoading = false;

    void LoadNextScene();
};

} // namespace Zorvan::Game::Earlier
