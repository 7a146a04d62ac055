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

/// Resets the random numbers at home, which a run has seeded. Home has no other state of its own, since everything
/// there belongs to the player.
class HomeGameStateLeaf : public GameStateLeaf {
    ZORVAN_CLASS(HomeGameStateLeaf, GameStateLeaf)
public:
    void Init(FProbe* probe = nullptr) override;
};

/// Runs the home scene, in which the player walks about as the lord, grows stronger and chooses the next dungeon.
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
