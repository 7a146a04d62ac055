#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/timers/CoroutineTask.h"
#include "game/dungeon/legions/StageAffix.h"
#include "game/spells/Provider.h"
#include "tree/base/Describable.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class ArenaSlotAsset;
class CombatArenaLeaf;
class EnemyPawnChunk;
class TurretBranch;
class TurretSourceChunk;

/// Makes a fight harder. It is prepared when the room becomes visible, affects the arena when the fight begins and each
/// enemy when it appears, and ends with the time of the fight.
class LegionAffixLeaf : public StageAffixLeaf {
    ZORVAN_CLASS(LegionAffixLeaf, StageAffixLeaf)
public:
    virtual void Prepare(CombatArenaLeaf* arena, FProbe* probe) {}
    virtual void Affect(CombatArenaLeaf* arena, FProbe* probe) {}
    virtual void Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    virtual void Defect(CombatArenaLeaf* arena, FProbe* probe) {}
};

/// The base of the sources of legion affixes. It describes no property itself.
class LegionAffixSourceBranch : public AffixSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(LegionAffixSourceBranch, AffixSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// How much harder it is to fight excellently.
struct FExcellentScoreProviderData {
    /// 0.25 demands a score that is a quarter higher.
    float scale = 0;
    static void Describe(RecordBuilder<FExcellentScoreProviderData>& record);
};

/// Raises the score that an excellent fight needs.
class ExcellentScoreLegionAffixLeaf : public LegionAffixLeaf {
    ZORVAN_CLASS(ExcellentScoreLegionAffixLeaf, LegionAffixLeaf)
public:
    const FExcellentScoreProviderData* defineData = nullptr;

    using LegionAffixLeaf::Affect;
    void Construct() override;
    void Affect(CombatArenaLeaf* arena, FProbe* probe) override;

private:
    FloatAttributeLeaf* attributeLeaf = New<FloatAttributeLeaf>();
};

/// Creates an affix that raises the score of an excellent fight. Its description contains {percent}.
class ExcellentScoreLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(ExcellentScoreLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FExcellentScoreProviderData provider;

    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Gives the enemies of a fight more health.
class HealthMaxLegionAffixLeaf : public LegionAffixLeaf {
    ZORVAN_CLASS(HealthMaxLegionAffixLeaf, LegionAffixLeaf)
public:
    const FHealthMaxProviderData* defineData = nullptr;

    using LegionAffixLeaf::Affect;
    void Construct() override;
    void Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) override;

private:
    FloatAttributeLeaf* attributeLeaf = New<FloatAttributeLeaf>();
};

/// Creates an affix that gives enemies more health. Its description contains {healthMax}.
class HealthMaxLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(HealthMaxLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FHealthMaxProviderData provider;

    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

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
