#pragma once

#include "game/roles/CommonPawn.h"
#include "game/roles/CultivateRole.h"
#include "game/roles/Teleport.h"

namespace Zorvan::Game {

class HeroPawnChunk;
class HeroSourceChunk;
class LordBranch;

/// The aim of a lord. It always points in the direction of the lord's walk.
class LordAimBehaviorLeaf : public AimBehaviorLeaf {
    ZORVAN_CLASS(LordAimBehaviorLeaf, AimBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    void PreUpdateAim() { aimDirectionVector = inputDirectionVector; }
    Vec2 GetInputDirection() const override { return inputDirectionVector; }
    void SetInputDirection(Vec2 value) override { inputDirectionVector = value; }

    LordBranch* GetHero() const;

private:
    Vec2 inputDirectionVector = Vec2(0);
};

/// The lord is the hero at home: the figure that the player walks from one station to the next.
class LordLeaf : public CultivateRoleLeaf {
    ZORVAN_CLASS(LordLeaf, CultivateRoleLeaf)
public:
    /// The speed of every lord, in units per second.
    static constexpr float WalkSpeed = 7;

    LordLeaf();

    void Construct() override;
    /// Shows the lord. A lord that replaces another one appears at once. Any other lord appears with an effect.
    void Spawned(FProbe* probe) override;

    TeleportBehaviorLeaf* GetTeleport() const { return teleportBehaviorLeaf; }
    HeroPawnChunk* GetHeroClass() const;
    LordBranch* GetLord() const;

private:
    TeleportBehaviorLeaf* teleportBehaviorLeaf = New<TeleportBehaviorLeaf>();
};

/// The top component of a lord. Each HeroSourceChunk calls SetHeroSource on the template of its lord when the source is
/// loaded.
class LordPawnChunk : public CommonPawnChunk {
    ZORVAN_CLASS(LordPawnChunk, CommonPawnChunk)
public:
    void OnConstruction() override;
    CommonRoleSourceChunkBase* GetSource() const override;

    HeroSourceChunk* GetHeroSource() const;
    /// Sets the source of the lord's hero. Works only on a template, and does nothing on a spawned lord.
    void SetHeroSource(HeroSourceChunk* value);
    HeroPawnChunk* GetHeroClass() const;
    /// Returns the template from which the lord was spawned, or null if this is a template itself.
    LordPawnChunk* GetLordClass() const;
    LordBranch* GetLordBranch() const;

private:
    Ptr<HeroSourceChunk> heroSourceChunk;
};

/// The root branch of a lord.
class LordBranch : public CultivateRoleBranch {
    ZORVAN_CLASS(LordBranch, CultivateRoleBranch)
public:
    LordBranch() : CultivateRoleBranch(New<LordLeaf>()) {}

    void Construct() override;

    LordLeaf* GetLord() const { return static_cast<LordLeaf*>(GetCultivateRole()); }
    LordPawnChunk* GetLordPawn() const { return Cast<LordPawnChunk>(GetRolePawn()); }
    TeleportBehaviorLeaf* GetTeleport() const { return GetLord()->GetTeleport(); }

    /// Returns the player's lord, or null if the player is not at home.
    static LordBranch* Get();
};

} // namespace Zorvan::Game
