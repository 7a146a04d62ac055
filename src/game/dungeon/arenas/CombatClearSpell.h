#pragma once

#include "game/emitters/BulletBarrel.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class InvincibleSpellLeaf;

/// The settings of the bullet that kills the remaining enemies at the end of a combat.
struct FClearEnemyData {
    FCommonBulletBarrelData* barrel = New<FCommonBulletBarrelData>();
    static void Describe(RecordBuilder<FClearEnemyData>& record);
};

/// Ends a combat with a bullet that crosses the room and kills all enemies that it touches. During this time, the hero
/// is invincible. When the bullet has ended, the arena stops.
class CombatClearSpellLeaf : public CommonBulletBarrelLeaf {
    ZORVAN_CLASS(CombatClearSpellLeaf, CommonBulletBarrelLeaf)
public:
    void Construct() override;
    /// Fires the bullet that ends the combat. Does nothing while the previous bullet is still in the room.
    void Play(FProbe* probe) override;
    void BuildEntity(SkillBranch* entity, FProbe* probe) override;
    void ConstructEffectPlayer() override;
    void Entered(FProbe* probe);
    void Stopped(FProbe* probe);
    /// Returns true if `probe` describes a hit by the bullet that ends the combat.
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
