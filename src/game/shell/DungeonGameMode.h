#pragma once

#include <array>

#include "game/screens/DungeonHUD.h"
#include "game/shell/CommonGameMode.h"
#include "game/tutorials/UserGuidePlayer.h"

namespace Zorvan::Game {

class ArenaDirectorLeaf;
class CardDirectorLeaf;
class ChestDirectorLeaf;
class CultivateItemDirectorLeaf;
class DungeonGameStateLeaf;
class DungeonPlayerControllerBranch;
class EnemyDirectorLeaf;
class GateDirectorLeaf;
class HeroCameraMovement;
class HeroDirectorLeaf;
class HeroPawnChunk;
class StageDirectorLeaf;
class TurretDirectorLeaf;

/// The game mode of the dungeon. It owns the directors, each of which manages one kind of object, such as enemies or
/// chests. The game mode starts them in the right order.
class DungeonGameModeBranch : public CommonGameModeBranch {
    ZORVAN_CLASS(DungeonGameModeBranch, CommonGameModeBranch)
public:
    DungeonGameModeBranch();
    static DungeonGameModeBranch* Get();

    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void OnFrame() override;
    /// Logs out without deleting the saved run, so that the run continues after the next login.
    void ReturnToTitle() override;
    UserGuideMaskPanel* GetGuidePanel() const override { return userGuidePlayerLeaf->GetPanel(); }

    /// Creates the hero. Called when the room of the first arena has been created.
    void GenerateHero();
    /// Ends the run and goes home, whether the run was won, lost or given up.
    virtual void Quit();
    /// Returns the seconds of game time since the hero appeared.
    float GetPlayedTime() const;

    HeroCameraMovement* GetHeroCamera() const { return _heroCamera; }
    HeroPawnChunk* GetHeroPawn() const;
    DungeonPlayerControllerBranch* GetPlayerControllerBranch() const;
    DungeonGameStateLeaf* GetState() const { return stateLeaf; }
    HeroDirectorLeaf* GetHeroDirector() const { return heroDirectorLeaf; }
    EnemyDirectorLeaf* GetEnemyDirector() const { return enemyDirectorLeaf; }
    CardDirectorLeaf* GetCardDirector() const { return cardDirectorLeaf; }
    CultivateItemDirectorLeaf* GetCultivateItemDirector() const { return cultivateItemDirectorLeaf; }
    ChestDirectorLeaf* GetChestDirector() const { return chestDirectorLeaf; }
    GateDirectorLeaf* GetGateDirector() const { return gateDirectorLeaf; }
    TurretDirectorLeaf* GetTurretDirector() const { return turretDirectorLeaf; }
    StageDirectorLeaf* GetStageDirector() const { return stageDirectorLeaf; }
    ArenaDirectorLeaf* GetArenaDirector() const { return arenaDirectorLeaf; }
    DungeonHUDLeaf* GetDungeonHUD() const { return dungeonHUDLeaf; }

protected:
    /// Loads the player and the saved run. Called before the directors start.
    virtual void LoadRun(FProbe* probe);
    /// Starts the first stage. Called after the directors have started.
    virtual void BeginRun(FProbe* probe);

private:
    Ptr<HeroCameraMovement> _heroCamera;
    DungeonCanvasDefine _hud;
    FDungeonUserGuidePlayerData guidePlayerData;

    DungeonGameStateLeaf* stateLeaf;
    HeroDirectorLeaf* heroDirectorLeaf;
    EnemyDirectorLeaf* enemyDirectorLeaf;
    CardDirectorLeaf* cardDirectorLeaf;
    CultivateItemDirectorLeaf* cultivateItemDirectorLeaf;
    ChestDirectorLeaf* chestDirectorLeaf;
    GateDirectorLeaf* gateDirectorLeaf;
    TurretDirectorLeaf* turretDirectorLeaf;
    StageDirectorLeaf* stageDirectorLeaf;
    ArenaDirectorLeaf* arenaDirectorLeaf;
    DungeonHUDLeaf* dungeonHUDLeaf;
    DungeonUserGuidePlayerLeaf* userGuidePlayerLeaf;
    double playStartTime = 0;

    /// Returns the directors and other leaves in the order in which they are constructed.
    std::array<Leaf*, 11> GetLeaves() const;
};

} // namespace Zorvan::Game
