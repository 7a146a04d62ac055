#pragma once

#include "game/screens/HomeHUD.h"
#include "game/shell/CommonGameMode.h"
#include "game/tutorials/UserGuidePlayer.h"
#include "tree/domain/GameState.h"

namespace Zorvan::Game {

class CultivateItemDirectorLeaf;
class HomePlayerControllerBranch;
class LordDirectorLeaf;
class LordPawnChunk;
class RoleCameraMovement;

/// Sets a new random seed at home, because the last run has set a fixed seed. Home has no other state of its own,
/// because everything there belongs to the player.
class HomeGameStateLeaf : public GameStateLeaf {
    ZORVAN_CLASS(HomeGameStateLeaf, GameStateLeaf)
public:
    void Init(FProbe* probe = nullptr) override;
};

/// The game mode of home. There the player walks around as the lord, improves the heroes and chooses the next dungeon.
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
