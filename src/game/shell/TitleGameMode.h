#pragma once

#include "game/screens/TitleHUD.h"
#include "game/shell/CommonGameMode.h"

namespace Zorvan::Game {

/// The game mode of the title, where the player signs in.
class TitleGameModeBranch : public CommonGameModeBranch {
    ZORVAN_CLASS(TitleGameModeBranch, CommonGameModeBranch)
public:
    static TitleGameModeBranch* Get();

    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void ReturnToTitle() override;

    /// Leaves the title and starts the game with the current account. Goes to the dungeon if the player has an
    /// interrupted run or has not finished the first battle, otherwise home.
    void StartGame();
    void FinishLoading();
    /// Returns false while the account service is starting.
    bool WaitAccountSystemInited() const;

private:
    TitleHUDData hud;
    TitleHUDLeaf* titleHUDLeaf = New<TitleHUDLeaf>();
};

} // namespace Zorvan::Game
