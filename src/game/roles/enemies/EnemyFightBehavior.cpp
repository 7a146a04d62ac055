/*
 * Owns one basic wand and a list of skill wands, and passes each attack call to the wand that
 * GetWand finds from the index in the probe. The basic wand exists from the constructor on, but
 * the skills are added in Construct. StartAttack does nothing without a matching wand, while
 * StopAttack then cancels them all.
 */
#include "game/roles/enemies/EnemyFightBehavior.h"

#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemySource.h"

namespace Zorvan::Game {

EnemyFightBehaviorLeaf::EnemyFightBehaviorLeaf() : attackerLeaf(New<EnemyWandLeaf>()) {}

void EnemyFightBehaviorLeaf::Construct() {
    FightBehaviorLeaf::Construct();
    const EnemySourceChunk* source = GetEnemy()->GetEnemySource();
    ConstructWand(attackerLeaf, source->attacker, GetObject(), GetRole());
    // A null skill leaves no gap, so later skills move down: with the skills A, null and B, index
    // 2 means B.
    for (EnemyWandSourceBranch* skill : source->skills)
        if (skill)
            ConstructWand(skillWandList.emplace_back(NewFor<EnemyWandLeaf>(this)), skill->GetWand(), GetObject(),
                          GetRole());
}

void EnemyFightBehaviorLeaf::ConstructWand(EnemyWandLeaf* wand, FEnemyWandData* data, ObjectBase* owner,
                                           RoleBranch* role) {
    // The role and the data are in place before the wand is constructed and mounted.
    wand->SetRoleObject(role);
    wand->SetWandData(data);
    owner->ConstructLeaf(wand);
    wand->Mounted(nullptr);
}

void EnemyFightBehaviorLeaf::InitAbilities(FProbe* probe) {
    attackerLeaf->Init(probe);
    for (EnemyWandLeaf* skill : skillWandList) skill->Init(probe);
}

void EnemyFightBehaviorLeaf::Clear(FProbe* probe) {
    attackerLeaf->Clear(probe);
    for (EnemyWandLeaf* skill : skillWandList) skill->Clear(probe);
    FightBehaviorLeaf::Clear(probe);
}

void EnemyFightBehaviorLeaf::StartAttack(FProbe* probe) {
    if (EnemyWandLeaf* wand = GetWand(probe)) wand->Use(probe);
}

void EnemyFightBehaviorLeaf::StopAttack(FProbe* probe) {
    FProbe* stop = PoseCacheBehaviorLeaf::GetStopProcedure();
    if (EnemyWandLeaf* wand = GetWand(probe)) return wand->Cancel(stop);
    attackerLeaf->Cancel(stop);
    for (EnemyWandLeaf* skill : skillWandList) skill->Cancel(stop);
}

bool EnemyFightBehaviorLeaf::IsAttacking(FProbe* probe) {
    const EnemyWandLeaf* wand = GetWand(probe);
    // Without an index the answer is false, even while some wand is in use.
    return wand && !wand->IsCleared();
}

EnemyWandLeaf* EnemyFightBehaviorLeaf::GetWand(FProbe* probe) const {
    const auto* number = Cast<FIndexProbeContext>(probe);
    if (!number) return nullptr;
    // Index 3, for example, reads skillWandList[2].
    return number->GetIndex() == 0 ? attackerLeaf : CollectionExtention::Get(skillWandList, number->GetIndex() - 1);
}

EnemyBranch* EnemyFightBehaviorLeaf::GetEnemy() const { return Cast<EnemyBranch>(GetObject()); }

} // namespace Zorvan::Game
