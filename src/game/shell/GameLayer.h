#pragma once

#include <memory>

namespace Zorvan {
class AudioClip;
}

namespace Zorvan::Game {

class AnnouncementDialog;
class BattleWindow;

/// The interface through which shared code, such as accounts and windows, calls the running game. The program contains
/// two games. This base class implements the interface for the live game. The earlier game installs a subclass before
/// the first scene.
class GameLayer {
public:
    virtual ~GameLayer() = default;
    static GameLayer& Get();
    /// Sets the layer for all later calls of Get. Pass null for the layer of the live game.
    static void Install(std::unique_ptr<GameLayer> layer);

    virtual bool IsLive() const { return true; }
    /// Applies the resolution that the player has chosen.
    virtual void ApplyResolution();

    // Functions for screens.

    virtual void PlaySound(AudioClip& sound);
    virtual void PlayClick();
    /// Returns the main window of the dungeon, or null outside the dungeon.
    virtual BattleWindow* FindBattleWindow() const;
    /// Returns the dialog for announcements, or null if the scene has none.
    virtual AnnouncementDialog* FindAnnouncementDialog() const;
    /// Shows or hides the mark for unread announcements on the button that opens the announcements.
    virtual void RefreshAnnouncementMarks();

    // Functions for starting and leaving the game.

    /// Returns true if the title is shown and no player has entered the game yet.
    virtual bool IsAwaitingLogin() const;
    /// Returns true at home and in the dungeon.
    virtual bool IsInPlay() const;
    /// Leaves the title and starts the game with the current account. Does nothing in other scenes.
    virtual void StartGame();
    /// Called after a logout. Saves the player, resets the current account and loads the title.
    virtual void ReturnToTitle();
};

} // namespace Zorvan::Game
