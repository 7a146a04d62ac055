#pragma once

#include "tree/base/SkillBranch.h"
#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {

class PlayerControllerChunk;
class SkillListenerNotifyLeaf;

/// Controls the player's pawn. It passes the input from buttons and sticks on to the pawn.
class PlayerControllerRootBranch : public SkillRootBranch {
    ZORVAN_CLASS(PlayerControllerRootBranch, SkillRootBranch)
public:
    Ptr<PlayerControllerChunk> thisChunk;

    PlayerControllerRootBranch();
    void Construct() override;
    void OnFrame() override;
    Chunk* GetOwner() const override;
    virtual void Posses(RolePawn* pawn, FProbe* probe = nullptr);

    PlayerInputListenerLeaf* GetInputListener() const { return playerInputListenerLeaf; }
    /// Returns the leaf that notifies its listeners of every ammo that heroes, enemies or turrets emit.
    SkillListenerNotifyLeaf* GetAmmoEmitListener() const { return ammoEmitListenerLeaf; }
    /// Returns the controller of the current game mode, or null if there is none.
    static PlayerControllerRootBranch* Get();

private:
    Ptr<RolePawn> possedPawn;
    PlayerInputListenerLeaf* playerInputListenerLeaf;
    SkillListenerNotifyLeaf* ammoEmitListenerLeaf;
};

/// Base class for player controllers whose pawn is a role, such as a hero.
class RolePlayerControllerBranch : public PlayerControllerRootBranch {
    ZORVAN_CLASS(RolePlayerControllerBranch, PlayerControllerRootBranch)
};

/// The top component of the player's controller. The game mode creates it.
class PlayerControllerChunk : public Chunk {
    ZORVAN_CLASS(PlayerControllerChunk, Chunk)
public:
    void OnConstruction() override;
    void Construct() override { ConstructBranches(playerControllerBranch); }
    virtual void Init(FProbe* probe = nullptr) { InitBranches(probe); }
    virtual void Posses(RolePawn* pawn, FProbe* probe = nullptr);
    SkillRootBranch* GetSkillRootBranch() const override { return playerControllerBranch; }
    PlayerControllerRootBranch* GetPlayerControllerRoot() const { return playerControllerBranch; }

private:
    Ptr<PlayerControllerRootBranch> playerController, playerControllerBranch;
};

} // namespace Zorvan::Game
