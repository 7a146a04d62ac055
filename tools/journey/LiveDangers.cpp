#include "journey/LiveDangers.h"

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Scenes.h"
#include "game/ammo/CommonBullet.h"
#include "game/ammo/FlipbookParticle.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

void LiveDangers::Spot() {
    for (const SkillRootBranch* root : Scenes::FindAll<SkillRootBranch>()) {
        const Node& node = root->GetNode();
        if (const auto* enemy = root->As<EnemyBranch>(); enemy && enemy->IsAlive()) {
            AddEnemy(node, enemy->GetPivotPosition());
        } else if (const auto* bullet = root->As<CommonBulletBranch>()) {
            if (bullet->GetLeaf()->teamCategory == ETeamCategory::Hostile) AddBullet(node);
        } else if (const auto* particle = root->As<FlipbookParticleBranch>()) {
            // A warning is an effect on a timer that is not the hero's.
            if (!particle->GetLeaf()->GetTimer() || Cast<HeroBranch>(particle->GetRoleObject())) continue;
            if (const auto* mark = node.GetBelow<SpriteRenderer>()) AddWarning(*mark);
        }
    }
}

} // namespace Zorvan::Game
