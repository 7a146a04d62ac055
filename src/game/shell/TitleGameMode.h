#pragma once

#include "game/screens/TitleHUD.h"
#include "game/shell/CommonGameMode.h"

namespace Zorvan::Game {

/// Runs the title scene, in which the player signs in.
class TitleGameModeBranch : public CommonGameModeBranch {
    ZORVAN_CLASS(TitleGameModeBranch, CommonGameModeBranch)
public:
    static TitleGameModeBranch* Get();

    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void ReturnToTitle() override;

    /// Leaves the title with the current account. It leads into the dungeon for the first battle or an interrupted run,
    /// and else home.
    void StartGame();
    void FinishLoading();
    /// Returns whether the service has finished its start, even if that failed.
    bool WaitAccountSystemInited() const;

private:
    TitleHUDData hud;
    TitleHUDLeaf* titleHUDLeaf = New<TitleHUDLeaf>();
};

} // namespace Zorvan::Game
