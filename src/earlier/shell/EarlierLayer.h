#pragma once

#include "game/shell/GameLayer.h"

namespace Zorvan::Game::Earlier {

/// Answers the shared accounts and windows on behalf of the earlier game.
class EarlierLayer final : public GameLayer {
public:
    /// The scene in which the earlier game begins.
    static constexpr const char* FirstScene = "earlier_cover";

    /// Switches the program over to the earlier game and its list of scenes. Call it before the first scene loads.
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
