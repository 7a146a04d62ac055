/*
 * Filters the contacts of a bullet's collider and passes those that count to the bullet's root
 * branch, with a probe context that names the role. Contacts stored during the bullet's appearance
 * wait in a list, which EnterAppearing later runs through the same filter. Construct must come
 * first, since hits and exits use the branch that it stores.
 */
#include "game/ammo/BulletCollisionBehavior.h"

#include "engine/physics/Collider.h"
#include "framework/basics/CollectionExtention.h"
#include "game/ammo/CommonBullet.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

void BulletCollisionBehaviorLeaf::Construct() {
    SkillLeaf::Construct();
    bulletBranch = Cast<CommonBulletBranch>(GetObject());
    collisionProbeContext->SetObject(GetObject());
}

void BulletCollisionBehaviorLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    // A reused bullet must not hit what it touched in an earlier life.
    appearingCollsionList.clear();
}

BattleRoleBranch* BulletCollisionBehaviorLeaf::GetTargetRole(Collider& collider) {
    SkillModelBranch* model = SkillModelBranch::GetColliderModel(collider);
    return model ? Cast<BattleRoleBranch>(model->GetRoleObject()) : nullptr;
}

void BulletCollisionBehaviorLeaf::Enter(Collider& collider) {
    BattleRoleBranch* role = GetTargetRole(collider);
    if (!role) return;
    const bool isFriendly = bulletBranch->GetLeaf()->teamCategory == ETeamCategory::Friendly;
    const bool isFoe = isFriendly ? role->As<EnemyBranch>() != nullptr : role->As<HeroBranch>() != nullptr;
    if (!isFoe || !role->IsAlive()) return;

    const FlipbookAmmoModelLeaf* model = bulletBranch->GetBodyModel();
    // One context serves each contact in turn, so the damage of the previous hit is cleared first.
    collisionProbeContext->SetDamage(nullptr);
    collisionProbeContext->SetTargetRole(role);
    collisionProbeContext->SetWorldTransform(model ? model->GetImpact(*role) : FTransform(bulletBranch->GetNode()));
    bulletBranch->Enter(collisionProbeContext);
}

void BulletCollisionBehaviorLeaf::Exit(Collider& collider) {
    BattleRoleBranch* role = GetTargetRole(collider);
    // Unlike in Enter, side and life are not checked, so a role that the hit has killed still gets
    // its exit.
    if (!role) return;
    collisionProbeContext->SetDamage(nullptr);
    collisionProbeContext->SetTargetRole(role);
    bulletBranch->WhileHeld([this] { bulletBranch->GetLeaf()->Exit(collisionProbeContext); });
}

void BulletCollisionBehaviorLeaf::AddAppearing(Collider& collider) {
    CollectionExtention::AddUnique(appearingCollsionList, Ptr<Collider>(&collider));
}

void BulletCollisionBehaviorLeaf::RemoveAppearing(Collider& collider) { RemoveFirst(appearingCollsionList, &collider); }

void BulletCollisionBehaviorLeaf::EnterAppearing() {
    // An earlier hit can switch the collision off, so it is checked before each entry; what
    // remains is then dropped, not hit.
    for (std::size_t i = 0; i < appearingCollsionList.size() && bulletBranch->IsCollisionEnabled(); ++i)
        if (Collider* collider = appearingCollsionList[i]) Enter(*collider);
    appearingCollsionList.clear();
}

} // namespace Zorvan::Game
