#pragma once

#include "game/roles/CultivateRole.h"
#include "game/roles/Teleport.h"

namespace Zorvan::Game {

class HeroCultivationLeaf;
class HeroPawnChunk;
class HeroSourceChunk;
class LordBranch;

/// At home one looks where one walks.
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

/// The lord is the hero at home: the figure that the player walks from one office to the next.
class LordLeaf : public CultivateRoleLeaf {
    ZORVAN_CLASS(LordLeaf, CultivateRoleLeaf)
public:
    /// Units a second, whoever it is.
    static constexpr float WalkSpeed = 7;

    LordLeaf();

    void Construct() override;
    /// One that takes the place of another is there at once; any other plays its birth.
    void Spawned(FProbe* probe) override;

    TeleportBehaviorLeaf* GetTeleport() const { return teleportBehaviorLeaf; }
    HeroPawnChunk* GetHeroClass() const;
    LordBranch* GetLord() const;

private:
    TeleportBehaviorLeaf* teleportBehaviorLeaf = New<TeleportBehaviorLeaf>();
    Ptr<HeroCultivationLeaf> cultivationLeaf;
};

/// The object of a lord. Its template learns whose lord it is from the hero source that names it.
class LordPawnChunk : public CommonPawnChunk {
    ZORVAN_CLASS(LordPawnChunk, CommonPawnChunk)
public:
    void OnConstruction() override;
    CommonRoleSourceChunkBase* GetSource() const override;

    HeroSourceChunk* GetHeroSource() const;
    /// Only a template takes it.
    void SetHeroSource(HeroSourceChunk* value);
    HeroPawnChunk* GetHeroClass() const;
    /// The template it was spawned from; none for a template.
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

    /// The player's; none away from home.
    static LordBranch* Get();
};

} // namespace Zorvan::Game
