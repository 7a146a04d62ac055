#pragma once

#include "game/screens/HomeHUD.h"
#include "game/shell/CommonGameMode.h"
#include "game/tutorials/UserGuidePlayer.h"
#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class CultivateItemDirectorLeaf;
class HomePlayerControllerBranch;
class LordDirectorLeaf;
class LordPawnChunk;
class RoleCameraMovement;

/// Home keeps no state of its own: all that happens there belongs to the player.
class HomeGameStateLeaf : public GameStateLeaf {
    ZORVAN_CLASS(HomeGameStateLeaf, GameStateLeaf)
public:
    /// Takes the random numbers off the track on which a run has left them.
    void Init(FProbe* probe = nullptr) override;
};

/// Home, where the player walks about as the lord, grows stronger and chooses the next dungeon.
class HomeGameModeBranch : public CommonGameModeBranch {
    ZORVAN_CLASS(HomeGameModeBranch, CommonGameModeBranch)
public:
    HomeGameModeBranch();
    static HomeGameModeBranch* Get();

    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    UserGuideMaskPanel* GetGuidePanel() const override { return userGuidePlayerLeaf->GetPanel(); }

    void SpawnLord();
    void EnterDungeon();
    void Quit() { ReturnToTitle(); }

    RoleCameraMovement* GetLordCamera() const { return _lordCamera; }
    LordPawnChunk* GetLordPawn() const;
    LordDirectorLeaf* GetLordDirector() const { return lordDirectorLeaf; }
    CultivateItemDirectorLeaf* GetCultivateItemDirector() const { return cultivateItemDirectorLeaf; }
    HomePlayerControllerBranch* GetPlayerControllerBranch() const;

private:
    Ptr<RoleCameraMovement> _lordCamera;
    HomeHUDProperty _hud;
    FHomeUserGuidePlayerData guidePlayerData;

    HomeGameStateLeaf* stateLeaf;
    LordDirectorLeaf* lordDirectorLeaf;
    CultivateItemDirectorLeaf* cultivateItemDirectorLeaf;
    HomeHUDLeaf* homeHUDLeaf;
    HomeUserGuidePlayerLeaf* userGuidePlayerLeaf;
};

} // namespace Zorvan::Game
