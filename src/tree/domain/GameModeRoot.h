#pragma once

#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

class ActorPool;
class GameModeRootBranch;
class HUDLeaf;
class PlayerControllerChunk;
class PlayerControllerRootBranch;

/// The top component of a scene's game mode. It constructs itself when the scene begins.
class GameModeChunk : public Chunk {
    ZORVAN_CLASS(GameModeChunk, Chunk)
public:
    void OnConstruction() override;
    void Construct() override;
    void OnStart() override { Init(nullptr); }
    virtual void Init(FProbe* probe = nullptr) { InitBranches(probe); }
    SkillRootBranch* GetSkillRootBranch() const override;
    GameModeRootBranch* GetGameModeRoot() const;

private:
    Ptr<GameModeRootBranch> gameMode, gameModeBranch;
};

/// Holds the rules and the shared objects of one scene: the player's controller, the pool of parked objects, the
/// screens. PossesPlayerPawn gives the player control of a pawn.
class GameModeRootBranch : public SkillRootBranch {
    ZORVAN_CLASS(GameModeRootBranch, SkillRootBranch)
public:
    Ptr<GameModeChunk> thisChunk;
    HUDLeaf* hudPtr = nullptr; ///< Null in a scene without screens.

    /// Creates the player's controller.
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    Chunk* GetOwner() const override { return thisChunk; }
    RolePawn* GetRolePawn() const override;
    void SetRolePawn(RolePawn* value) override {}
    virtual void PossesPlayerPawn(RolePawn* pawn);

    RolePawn* GetPlayerPawn() const;
    PlayerControllerRootBranch* GetPlayerController() const;
    ActorPool* GetActorPoolSource() const;

    /// Returns the game mode of the current scene, or null if there is none.
    static GameModeRootBranch* Get();

private:
    Ptr<PlayerControllerChunk> playerControllerClass;
    Ptr<ActorPool> actorPool;
    Ptr<RolePawn> playerPawnChunk;
    Ptr<PlayerControllerChunk> playerControllerChunk;
};

/// Base class for the game's own game modes.
class EngineGameModeBranch : public GameModeRootBranch {
    ZORVAN_CLASS(EngineGameModeBranch, GameModeRootBranch)
};

} // namespace Zorvan::Game
