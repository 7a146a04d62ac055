#pragma once

#include <optional>
#include <vector>

#include "framework/timers/CoroutineTask.h"
#include "game/dungeon/legions/LegionAffix.h"

namespace Zorvan::Game {

class ArenaSlotAsset;
class TurretBranch;
class TurretSourceChunk;

/// One turret of a fight, and its place in the room.
struct FTurretLegionAffixEntityData {
    Ptr<TurretSourceChunk> source;
    Ptr<ArenaSlotAsset> spawnSlot;
    /// Seconds between the start of a cycle and the turret's shot.
    float chargeDuration = 1;
    static void Describe(RecordBuilder<FTurretLegionAffixEntityData>& record);
};

/// The turrets of a fight.
struct FCycleTurretLegionAffixData {
    std::vector<FTurretLegionAffixEntityData> turrets;
    /// Seconds of the battle timer that one cycle takes.
    float cyclePeriod = 10;
    static void Describe(RecordBuilder<FCycleTurretLegionAffixData>& record);
};

/// Places turrets in the room of a fight. Each of them charges and fires once in every cycle.
class CycleTurretLegionAffixLeaf : public LegionAffixLeaf {
    ZORVAN_CLASS(CycleTurretLegionAffixLeaf, LegionAffixLeaf)
public:
    const FCycleTurretLegionAffixData* defineData = nullptr;

    using LegionAffixLeaf::Affect;
    void Construct() override;
    /// Places the turrets. Leaves out those for which the room has no place.
    void Prepare(CombatArenaLeaf* arena, FProbe* probe) override;
    void Affect(CombatArenaLeaf* arena, FProbe* probe) override;
    void Defect(CombatArenaLeaf* arena, FProbe* probe) override;

private:
    struct FTurretEntity {
        Ptr<TurretBranch> turretObj;
        const FTurretLegionAffixEntityData* entry = nullptr;
        bool hasAttacked = false;
    };
    CombatArenaLeaf* combatArena = nullptr;
    std::vector<FTurretEntity> turretList;
    std::optional<CoroutineTask> fightTask;

    Routine RunFight();
};

/// Creates an affix that places turrets. Its description contains {value}, their number.
class CycleTurretLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(CycleTurretLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FCycleTurretLegionAffixData legionAffix;

    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game
