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

/// Makes a fight harder. It is prepared when the room comes into sight, affects the arena when the fight begins and
/// each enemy at its birth, and defects when the time is over.
class LegionAffixLeaf : public StageAffixLeaf {
    ZORVAN_CLASS(LegionAffixLeaf, StageAffixLeaf)
public:
    virtual void Prepare(CombatArenaLeaf* arena, FProbe* probe) {}
    virtual void Affect(CombatArenaLeaf* arena, FProbe* probe) {}
    virtual void Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    virtual void Defect(CombatArenaLeaf* arena, FProbe* probe) {}
};

/// The base of what a rune is made of. It describes no property.
class LegionAffixSourceBranch : public AffixSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(LegionAffixSourceBranch, AffixSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

struct FExcellentScoreProviderData {
    /// 0.25 asks for a quarter more.
    float scale = 0;
    static void Describe(RecordBuilder<FExcellentScoreProviderData>& record);
};

/// An excellent fight takes a higher score.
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

/// Describes {percent}.
class ExcellentScoreLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(ExcellentScoreLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FExcellentScoreProviderData provider;

    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Enemies have more health.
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

/// Describes {healthMax}.
class HealthMaxLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(HealthMaxLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FHealthMaxProviderData provider;

    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

struct FTurretLegionAffixEntityData {
    Ptr<TurretSourceChunk> source;
    Ptr<ArenaSlotAsset> spawnSlot;
    /// Seconds into each cycle at which it fires.
    float chargeDuration = 1;
    static void Describe(RecordBuilder<FTurretLegionAffixEntityData>& record);
};

struct FCycleTurretLegionAffixData {
    std::vector<FTurretLegionAffixEntityData> turrets;
    /// Seconds of the battle timer.
    float cyclePeriod = 10;
    static void Describe(RecordBuilder<FCycleTurretLegionAffixData>& record);
};

/// Turrets stand in the room. Each charges and fires once in every cycle.
class CycleTurretLegionAffixLeaf : public LegionAffixLeaf {
    ZORVAN_CLASS(CycleTurretLegionAffixLeaf, LegionAffixLeaf)
public:
    const FCycleTurretLegionAffixData* defineData = nullptr;

    using LegionAffixLeaf::Affect;
    void Construct() override;
    /// A turret whose slot the room lacks is left out.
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

/// Describes {value}, the number of turrets.
class CycleTurretLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(CycleTurretLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FCycleTurretLegionAffixData legionAffix;

    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game
