#include "journey/Dangers.h"

#include "engine/physics/Collider.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Scenes.h"
#include "game/ammo/CommonBullet.h"
#include "game/ammo/CommonParticle.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

namespace {

constexpr float HeroRadius = 0.32f;

Vec2 ScaleOf(const Component& part) { return Vec2(glm::abs(part.GetNode().GetWorldScale())); }

} // namespace

void Dangers::Look(float seconds) {
    // Nothing flies faster than this many units a second; what seems to has come out of the pool somewhere else.
    constexpr float FastestFlight = 20;
    const auto before = std::exchange(lastPlaces, {});
    dangers.clear();
    enemies.clear();
    auto track = [&](const Node& node, Vec2 place) {
        lastPlaces[&node] = place;
        const auto last = before.find(&node);
        const Vec2 velocity = last == before.end() || seconds <= 0 ? Vec2(0) : (place - last->second) / seconds;
        return Length(velocity) > FastestFlight ? Vec2(0) : velocity;
    };

    for (const SkillRootBranch* root : Scenes::FindAll<SkillRootBranch>()) {
        const Node& node = root->GetNode();
        if (const auto* enemy = root->As<EnemyBranch>(); enemy && enemy->IsAlive()) {
            enemies.push_back(enemy->GetPivotPosition());
            dangers.push_back({enemies.back(), track(node, enemies.back()), 1.1f});
        } else if (const auto* bullet = root->As<CommonBulletBranch>()) {
            if (bullet->GetLeaf()->GetTeam() != ETeamCategory::Hostile) continue;
            const auto* collider = node.GetBelow<Collider>();
            if (!collider || !collider->IsActiveAndEnabled()) continue;
            const Rect bounds = collider->GetBounds();
            const auto* box = collider->As<BoxCollider>();
            AddBox(bounds.GetCenter(), node.GetRight(), box ? box->GetSize() * ScaleOf(*box) : bounds.GetSize(),
                   track(node, bounds.GetCenter()));
        } else if (const auto* particle = root->As<FlipbookParticleBranch>()) {
            // A warning is an effect on a timer that is not the hero's.
            if (!particle->GetLeaf()->GetTimer() || Cast<HeroBranch>(particle->GetRoleObject())) continue;
            if (const auto* mark = node.GetBelow<SpriteRenderer>()) AddWarning(*mark);
        }
    }
}

void Dangers::AddBox(Vec2 middle, Vec2 along, Vec2 size, Vec2 velocity) {
    const float radius = std::max(size.y / 2, 0.12f), reach = std::max(size.x / 2 - radius, 0.0f);
    for (float way = -reach; way <= reach; way += 2 * std::max(radius, 0.25f))
        dangers.push_back({middle + along * way, velocity, radius + HeroRadius});
}

void Dangers::AddWarning(const SpriteRenderer& mark) {
    const Vec2 middle = mark.GetNode().GetPosition(), along = mark.GetNode().GetRight();
    const Vec2 size = mark.GetSize() * ScaleOf(mark);
    if (!mark.GetSprite() || mark.GetSprite()->GetName() != "cone") return AddBox(middle, along, size, Vec2(0));
    for (const float share : {0.15f, 0.3f, 0.55f, 0.9f})
        dangers.push_back({middle + along * size.x * (share - 0.5f), Vec2(0), size.y / 2 * share + HeroRadius});
}

float Dangers::Judge(Vec2 place, Vec2 velocity) const {
    float sum = 0;
    for (const Danger& danger : dangers) {
        float worst = 0;
        for (const float time : {0.12f, 0.25f, 0.38f, 0.5f}) {
            const float gap = Length(danger.place + danger.velocity * time - place - velocity * time);
            worst += std::clamp(1.6f - gap / danger.radius, 0.0f, 1.6f) * (1 - time);
        }
        sum += worst;
    }
    return sum;
}

} // namespace Zorvan::Game
