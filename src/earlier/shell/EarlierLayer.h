#pragma once

#include "game/shell/GameLayer.h"

namespace Zorvan::Game::Earlier {

/// Connects the earlier game with the accounts and windows that it shares with the live game.
class EarlierLayer final : public GameLayer {
public:
    /// The scene with which the earlier game starts.
    static constexpr const char* FirstScene = "earlier_cover";

    /// Makes the program run the earlier game with its own list of scenes. Call it before the first scene is loaded.
    static void Install();

    bool IsLive() const override { return false; }
    void ApplyResolution() override;
    void PlaySound(AudioClip& sound) override;
    void PlayClick() override;
    BattleWindow* FindBattleWindow() const override;
    AnnouncementDialog* FindAnnouncementDialog() const override;
    void RefreshAnnouncementMarks() override;
    bool IsAwaitingLogin() const override;
    bool IsInPlay() const override;
    void StartGame() override;
    void ReturnToTitle() override;
};

} // namespace Zorvan::Game::Earlier
