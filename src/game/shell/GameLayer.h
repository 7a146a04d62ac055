#pragma once

#include <memory>

namespace Zorvan {
class AudioClip;
}

namespace Zorvan::Game {

class AnnouncementDialog;
class BattleWindow;

/// Answers what the code that two games share, such as accounts and windows, asks of the one that is running. This base
/// is the live game. The earlier game installs its own layer before the first scene.
class GameLayer {
public:
    virtual ~GameLayer() = default;
    static GameLayer& Get();
    /// Pass null for the live game.
    static void Install(std::unique_ptr<GameLayer> layer);

    virtual bool IsLive() const { return true; }
    /// Hands the resolution that the player has chosen to the engine.
    virtual void ApplyResolution();

    // These concern the screens.

    virtual void PlaySound(AudioClip& sound);
    virtual void PlayClick();
    /// Returns null outside the dungeon.
    virtual BattleWindow* FindBattleWindow() const;
    /// Returns null in a scene that shows no announcements.
    virtual AnnouncementDialog* FindAnnouncementDialog() const;
    /// Redraws the marks that tell of unread announcements.
    virtual void RefreshAnnouncementMarks();

    // These lead into the game and out of it.

    /// Returns true on the title, until a login has started the game.
    virtual bool IsAwaitingLogin() const;
    /// Returns true at home and in the dungeon.
    virtual bool IsInPlay() const;
    /// Leaves the title with the current account. Does nothing in other scenes.
    virtual void StartGame();
    /// Follows a logout: saves the player, leaves no account current and goes to the title.
    virtual void ReturnToTitle();
};

} // namespace Zorvan::Game
