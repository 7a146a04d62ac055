#pragma once

#include <optional>
#include <vector>

#include "framework/timers/CoroutineTask.h"
#include "game/dungeon/legions/LegionAffix.h"

namespace Zorvan::Game {

class ArenaSlotAsset;
class TurretBranch;
class TurretSourceChunk;

/// A turret in a combat, and its slot in the room.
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
    /// The duration of a cycle in seconds.
    float cyclePeriod = 10;
    static void Describe(RecordBuilder<FCycleTurretLegionAffixData>& record);
};

/// An affix that adds turrets to the room of a combat. Each turret charges and fires once per cycle.
class CycleTurretLegionAffixLeaf : public LegionAffixLeaf {
    ZORVAN_CLASS(CycleTurretLegionAffixLeaf, LegionAffixLeaf)
public:
    const FCycleTurretLegionAffixData* defineData = nullptr;

    using LegionAffixLeaf::Affect;
    void Construct() override;
    /// Creates the turrets. Skips turrets whose slot does not exist in the room.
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

/// Creates an affix that adds turrets to a combat. In its description, {value} is replaced by the number of turrets.
class CycleTurretLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(CycleTurretLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FCycleTurretLegionAffixData legionAffix;

    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game
