#pragma once

#include "game/roles/CommonPawn.h"
#include "game/roles/CultivateRole.h"
#include "game/roles/Teleport.h"

namespace Zorvan::Game {

class HeroPawnChunk;
class HeroSourceChunk;
class LordBranch;

/// Aims where the lord walks.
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
    /// The speed of every lord, in units a second.
    static constexpr float WalkSpeed = 7;

    LordLeaf();

    void Construct() override;
    /// Shows the lord. One that takes the place of another lord is there at once, and any other plays its birth.
    void Spawned(FProbe* probe) override;

    TeleportBehaviorLeaf* GetTeleport() const { return teleportBehaviorLeaf; }
    HeroPawnChunk* GetHeroClass() const;
    LordBranch* GetLord() const;

private:
    TeleportBehaviorLeaf* teleportBehaviorLeaf = New<TeleportBehaviorLeaf>();
};

/// The object of a lord. Its template is told by the hero source that names it whose lord it is.
class LordPawnChunk : public CommonPawnChunk {
    ZORVAN_CLASS(LordPawnChunk, CommonPawnChunk)
public:
    void OnConstruction() override;
    CommonRoleSourceChunkBase* GetSource() const override;

    HeroSourceChunk* GetHeroSource() const;
    /// Says whose lord this is. Does nothing for a copy.
    void SetHeroSource(HeroSourceChunk* value);
    HeroPawnChunk* GetHeroClass() const;
    /// Returns the class that the lord was spawned from, and null for a class.
    LordPawnChunk* GetLordClass() const;
    LordBranch* GetLordBranch() const;

private:
    Ptr<HeroSourceChunk> heroSourceChunk;
};

/// The root of a lord.
class LordBranch : public CultivateRoleBranch {
    ZORVAN_CLASS(LordBranch, CultivateRoleBranch)
public:
    LordBranch() : CultivateRoleBranch(New<LordLeaf>()) {}

    void Construct() override;

    LordLeaf* GetLord() const { return static_cast<LordLeaf*>(GetCultivateRole()); }
    LordPawnChunk* GetLordPawn() const { return Cast<LordPawnChunk>(GetRolePawn()); }
    TeleportBehaviorLeaf* GetTeleport() const { return GetLord()->GetTeleport(); }

    /// Returns the player's lord, and null away from home.
    static LordBranch* Get();
};

} // namespace Zorvan::Game
