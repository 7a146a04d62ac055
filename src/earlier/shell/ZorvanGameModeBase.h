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

/// The scenes of the earlier game. A value is the scene's index in the list that EarlierLayer::Install sets.
enum class EarlierScene { Cover, Title, Home, Dungeon };

/// Describes one released version of the game.
struct GameVersionData {
    std::string versionText; ///< Content may set it, but nothing uses it.

    static void Describe(RecordBuilder<GameVersionData>& record);
};

/// The list of all versions of the game, the oldest first. A version's id is its index in the list.
class ArchiveVersionDataList : public Asset {
    ZORVAN_CLASS(ArchiveVersionDataList, Asset)
public:
    std::vector<GameVersionData> versionData;

    int GetLatestVersionId() const { return static_cast<int>(versionData.size()) - 1; }
    /// Nothing calls this.
    const GameVersionData& GetLatestVersion() const { return GetVersion(GetLatestVersionId()); }
    const GameVersionData& GetVersion(int id) const { return versionData.at(static_cast<std::size_t>(id)); }
};

/// Options for developers. No code reads this asset.
class ProjectConfig : public Asset {
    ZORVAN_CLASS(ProjectConfig, Asset)
public:
    bool showDebugInfo = true; ///< Content may set it, but nothing uses it.
};

/// The base of the game modes of all four scenes. It starts the game instance, and loads the next scene while the
/// loading window is shown.
class ZorvanGameModeBase : public GameMode {
    ZORVAN_CLASS(ZorvanGameModeBase, GameMode)
public:
    Ptr<ArchiveVersionDataList> gameVersionDataList;
    Ptr<ProjectConfig> projectConfig; ///< Content may set it, but nothing uses it.

    /// Returns the game mode of the current scene, or null if there is none.
    static ZorvanGameModeBase* GetInstance();

    virtual SoundPlayer* GetClickSoundPlayer() const { return nullptr; }
    virtual LoadingWindow* GetLoadingWindow() const { return nullptr; }
    /// Starts the game instance, reads the game's version and makes this the game mode of all players. Overrides call
    /// this base version first.
    virtual void InitGame();

    /// Returns true once the next scene has been chosen. Further requests to leave are then ignored.
    bool IsLeaving() const { return isLeaving; }
    /// Called when the player logs out, while the account is still the current one. Saves the player and returns to the
    /// title. If another scene is about to load, the title is loaded instead.
    void LoggedOut();
    /// Fills the loading bar from 0 to `fraction` in `seconds` of real time, and then loads the scene.
    void LeaveFor(EarlierScene scene, float fraction, float seconds);

protected:
    bool isLeaving = false;

    /// Saves the player and loads the title scene.
    virtual void ReturnToTitle();
    /// Pauses the game and then calls LeaveFor.
    void LeavePausedFor(EarlierScene scene, float fraction, float seconds);
    /// Fades the music out.
    static void StopMusic(float fadeOutSeconds);

private:
    EarlierScene nextScene = EarlierScene::Title;
    bool isLoading = false;

    void LoadNextScene();
};

} // namespace Zorvan::Game::Earlier
