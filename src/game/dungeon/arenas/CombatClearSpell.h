#pragma once

#include "game/emitters/BulletBarrel.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class InvincibleSpellLeaf;

struct FClearEnemyData {
    FCommonBulletBarrelData* barrel = New<FCommonBulletBarrelData>();
    static void Describe(RecordBuilder<FClearEnemyData>& record);
};

/// Ends a combat with a bullet that sweeps the room and fells all that it touches. The hero can't be hurt meanwhile,
/// and the arena stops when the bullet does.
class CombatClearSpellLeaf : public CommonBulletBarrelLeaf {
    ZORVAN_CLASS(CombatClearSpellLeaf, CommonBulletBarrelLeaf)
public:
    void Construct() override;
    /// Nothing while the last bullet still sweeps.
    void Play(FProbe* probe) override;
    void BuildEntity(SkillBranch* entity, FProbe* probe) override;
    void ConstructEffectPlayer() override;
    void Entered(FProbe* probe);
    void Stopped(FProbe* probe);
    /// Whether the probe is that of a hit by its bullet.
    bool IsCauseOf(FProbe* probe) const;

    DungeonArenaLeaf* GetArena() const { return thisArena; }
    void SetArena(DungeonArenaLeaf* value);
    void SetData(FClearEnemyData* value);

private:
    DungeonArenaLeaf* thisArena = nullptr;
    FClearEnemyData* thisData = nullptr;
    Ptr<Chunk> ammoAbility;
    bool isSweeping = false;
    InvincibleSpellLeaf* invincibleSpellLeaf = nullptr;
};

} // namespace Zorvan::Game
