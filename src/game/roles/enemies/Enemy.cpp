/*
 * Ties together an enemy's pawn, root branch and leaf, from loading to death. The pawn decides
 * which source, and so which variant, the enemy has. The branch reads that source in Construct and
 * passes its data to the leaf's parts before it constructs the leaf. At death, Finish announces
 * the kill and stops the attack, and Dead later lets the branch dispose of the pawn and removes
 * the enemy from the director.
 */
#include "game/roles/enemies/Enemy.h"

#include "engine/core/Describe.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/player/DungeonPlayerController.h"
#include "game/player/HeroCraftBag.h"
#include "game/player/HeroInventory.h"
#include "game/roles/enemies/EnemySource.h"
#include "game/stats/RoleStatistic.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(EnemyBranch);
ZORVAN_FIELDS(EnemyPawnChunk, _enemySource);

namespace {

/// Shows the mark of an enemy's grade: a node below `foot` with a name such as "Grade 2". Does nothing if there is no
/// such node.
void ShowGradeMark(const Node* foot, int grade) {
    if (Node* mark = foot ? foot->FindChild(Concat("Grade ", grade)) : nullptr) mark->SetActive(true);
}

} // namespace

EnemyLeaf::EnemyLeaf() {
    // The last part is the aim, which GetEnemyAim casts back to EnemyAimBehaviorLeaf without a
    // check. Another class here would break that cast.
    SetParts(enemyRoleStateLeaf, enemyBehaviorLeaf, enemySurviveBehaviorLeaf, enemyFightBehaviorLeaf,
             New<EnemyAimBehaviorLeaf>());
}

void EnemyLeaf::Construct() {
    BattleRoleLeaf::Construct();
    // The state gets its statistic before it is constructed in the loop below. DropPrecious also
    // reads it from there.
    enemyRoleStateLeaf->enemyStatisticData = GetEnemyObject()->GetEnemySource()->GetStatistic();
    for (Leaf* part : std::initializer_list<Leaf*>{enemySurviveBehaviorLeaf, enemyFightBehaviorLeaf, GetAim(),
                                                   GetPoseCache(), enemyRoleStateLeaf, enemyBehaviorLeaf})
        ConstructLeaf(part);
}

void EnemyLeaf::Clear(FProbe* probe) {
    enemyFightBehaviorLeaf->Clear(probe);
    GetAim()->aimDirectionVector = Vec2(0); // without an aim, the enemy sees in all directions
    BattleRoleLeaf::Clear(probe);
}

void EnemyLeaf::Spawned(FProbe* probe) {
    BattleRoleLeaf::Spawned(probe);
    enemyFightBehaviorLeaf->InitAbilities(probe);
}

void EnemyLeaf::Finish(FProbe* probe) {
    // EnterStage guards all the steps below, so one death is broadcast and reported to the
    // director once.
    if (!EnterStage(ERoleStage::Finished)) return;
    DungeonPlayerControllerBranch::Get()->GetEnemyDeadNotify()->Broadcast(GetEnemyObject(), probe);
    enemyFightBehaviorLeaf->StopAttack(nullptr);
    BattleRoleLeaf::Finish(probe);
    GetEnemyObject()->FinishNative(probe);
    EnemyDirectorLeaf::Get()->EnemyFinished(GetEnemyPawn(), probe);
}

void EnemyLeaf::Dead(FProbe* probe) {
    if (!EnterStage(ERoleStage::Dead)) return;
    BattleRoleLeaf::Dead(probe);
    GetEnemyObject()->DeadNative(probe);
    EnemyDirectorLeaf::Get()->RemoveEnemy(GetEnemyPawn(), probe);
}

void EnemyLeaf::DropPrecious(FProbe* probe) {
    // The total may be fractional and is rounded to whole stones, so 2.6 gives 3.
    const int stones = RoundToInt(enemyRoleStateLeaf->enemyStatisticData->GetDropStoneTotal());
    HeroInventoryLeaf::Get()->craftBagLeaf->AddStone(stones, probe);
}

FFlipbookEffectPlayerLeaf* EnemyLeaf::GetBornEffectPlayer() const {
    return EnemyDirectorLeaf::Get()->GetBornEffectPlayer();
}
FFlipbookEffectPlayerLeaf* EnemyLeaf::GetDeadEffectPlayer() const {
    return EnemyDirectorLeaf::Get()->GetDeadEffectPlayer();
}
EnemyPawnChunk* EnemyLeaf::GetEnemyPawn() const { return Cast<EnemyPawnChunk>(GetPawn()); }
EnemyBranch* EnemyLeaf::GetEnemyObject() const { return Cast<EnemyBranch>(GetObject()); }

void EnemyPawnChunk::OnConstruction() {
    CommonPawnChunk::OnConstruction();
    CreatePoolEntry();
}

void EnemyPawnChunk::DataLoaded() {
    CommonPawnChunk::DataLoaded();
    if (_enemySource) _enemySource->LoadData();
    // Drops a variant set earlier, so that GetEnemySource falls back to _enemySource.
    ResetSource();
}

void EnemyPawnChunk::SpawnEnd(const FTransform& transform, FProbe* probe) {
    // The qualified call skips the override below, which would return the source instead of the
    // template. The copy takes its variant from the template here, before the base class finishes
    // the spawn, so a later SetEnemySource on the template does not change this copy.
    if (const auto* original = Cast<EnemyPawnChunk>(CommonPawnChunk::GetObjectClass()))
        enemySourcePointer = original->GetEnemySource();
    CommonPawnChunk::SpawnEnd(transform, probe);
}

Chunk* EnemyPawnChunk::GetObjectClass() const {
    // The source stands for the object's class, so two variants of one template count as different
    // classes. Without a live source, the template's own class is used.
    EnemySourceChunk* source = GetEnemySource();
    return IsLive(source) ? source : CommonPawnChunk::GetObjectClass();
}

CommonRoleSourceChunkBase* EnemyPawnChunk::GetSource() const { return GetEnemySource(); }
EnemyBranch* EnemyPawnChunk::GetEnemyObject() const { return Cast<EnemyBranch>(GetRoleRoot()); }
EnemyLeaf* EnemyPawnChunk::GetEnemy() const { return GetEnemyObject() ? GetEnemyObject()->GetEnemy() : nullptr; }

void EnemyBranch::Edit() {
    BattleRoleBranch::Edit();
    EnrolLeaf(enemyLeaf);
}

void EnemyBranch::Construct() {
    BattleRoleBranch::Construct();
    EnemySourceChunk* source = GetEnemySource();
    if (!source || !source->GetStatistic())
        throw std::runtime_error(GetNode().GetPath() +
                                 ": an enemy needs a source whose _statistic is an EnemyRoleStatisticSourceBranch");
    // The source is loaded before its action, survive data and grade are read.
    source->LoadData();
    GetEnemyBehavior()->actionDefine = source->GetRoleAction();
    GetEnemySurvive()->actionDefine = source->GetRoleAction();
    GetEnemyState()->surviveStatisticData = source->GetSurvive();
    ShowGradeMark(_slots.foot, source->GetStatistic()->grade);
    // Must follow the assignments above, because this constructs the parts that received the data.
    ConstructLeaf(enemyLeaf);
}

// Bosses override this to keep their remains.
void EnemyBranch::DeadNative(FProbe* probe) { GetRolePawn()->Ruin(probe); }

} // namespace Zorvan::Game
