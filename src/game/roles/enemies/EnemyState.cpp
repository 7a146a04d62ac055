/*
 * Works out an enemy's health and attack factor at its birth, and keeps its current health and
 * poise. Born reads the statistic and rankValue, so both must be set before it, and it ends with
 * Fill so that health starts at the new maximum.
 */
#include "game/roles/enemies/EnemyState.h"

#include "game/cultivation/RoleCultivationLevelData.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/roles/enemies/EnemyVessel.h"
#include "game/stats/RoleStatistic.h"

namespace Zorvan::Game {

void EnemyRoleStateLeaf::Construct() {
    BattleRoleStateLeaf::Construct();
    poiseHealthPercent.max = surviveStatisticData->_poiseHealth;
}

void EnemyRoleStateLeaf::Clear(FProbe* probe) {
    BattleRoleStateLeaf::Clear(probe);
    healthMaxAttributeLeaf->Clear(probe);
    // AddHealthMaxScale adds its attributes here, and they must not carry over into the next life.
    healthMaxAttributeLeaf->GetScaleAttribute()->Clear(probe);
    attackScaleAttributeLeaf->Clear(probe);
}

void EnemyRoleStateLeaf::Born(FProbe*) {
    const EnemyVesselDefine* growth = EnemyVesselDefine::Get();
    // Without the asset, the defaults of the struct apply, so enemies still grow by 10% per level
    // and rank.
    const FEnemyVesselGrowData byLevel = growth ? growth->dungeonGrow : FEnemyVesselGrowData();
    const FEnemyVesselGrowData byRank = growth ? growth->rankGrow : FEnemyVesselGrowData();
    const auto level = static_cast<float>(GetDungeonRank());
    // A base of 100, both scales 0.1, level 2 and rank 3 give 100 * 1.2 * 1.3 = 156. bornHealth is
    // added afterwards and does not grow.
    const float grownHealth =
        enemyStatisticData->_baseHealth * (1 + byLevel.healthScale * level) * (1 + byRank.healthScale * rankValue);
    healthMaxAttributeLeaf->SetInitial(enemyStatisticData->bornHealth + grownHealth);
    attackScaleAttributeLeaf->SetInitial((1 + byLevel.attackScale * level) * (1 + byRank.attackScale * rankValue));
    Fill();
}

void EnemyRoleStateLeaf::Fill() {
    healthValue = GetHealthMax();
    poiseHealthPercent.Fill();
}

void EnemyRoleStateLeaf::AddHealthMaxScale(AttributeLeaf* attribute, FProbe* probe) {
    healthMaxAttributeLeaf->GetScaleAttribute()->AddAttribute(attribute, probe);
    healthValue = GetHealthMax();
}

float EnemyRoleStateLeaf::AddPoiseHealth(float value) {
    return poiseHealthPercent.max < 0 ? poiseHealthPercent.max : poiseHealthPercent.Add(value);
}

int EnemyRoleStateLeaf::GetDungeonRank() {
    // With a sub-level maximum of 10, main level 2 and sub-level 3 give 23.
    return StageDirectorLeaf::GetDungeonMainLevel() * RoleCultivationLevelData::Get()->GetSubLevelMax() +
           StageDirectorLeaf::GetDungeonSubLevel();
}

} // namespace Zorvan::Game
