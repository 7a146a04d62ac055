#pragma once

#include "game/screens/TitleHUD.h"
#include "game/shell/CommonGameMode.h"

namespace Zorvan::Game {

/// The title, where the player signs in.
class TitleGameModeBranch : public CommonGameModeBranch {
    ZORVAN_CLASS(TitleGameModeBranch, CommonGameModeBranch)
public:
    static TitleGameModeBranch* Get();

    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void ReturnToTitle() override;

    /// With the current account: into the dungeon for the first battle or an interrupted run, else home.
    void StartGame();
    void FinishLoading();
    /// Whether the service's boot is over, however it has ended.
    bool WaitAccountSystemInited() const;

private:
    TitleHUDData hud;
    TitleHUDLeaf* titleHUDLeaf = New<TitleHUDLeaf>();
};

} // namespace Zorvan::Game
