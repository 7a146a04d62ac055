#include "journey/Dangers.h"

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Scenes.h"
#include "game/ammo/CommonBullet.h"
#include "game/ammo/CommonParticle.h"
#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

void Dangers::Look(float seconds) {
    // Nothing flies faster than this many units a second; what seems to has come out of the pool somewhere else.
    constexpr float FastestFlight = 20;
    const auto before = std::exchange(lastPlaces, {});
    dangers.clear();
    enemies.clear();
    auto add = [&](const Node& node, Vec2 place, float radius, const Component* cause) {
        const auto last = before.find(&node);
        Vec2 velocity = last == before.end() || seconds <= 0 ? Vec2(0) : (place - last->second) / seconds;
        if (Length(velocity) > FastestFlight) velocity = Vec2(0);
        lastPlaces[&node] = place;
        dangers.push_back({place, velocity, radius, cause ? &cause->GetNode() : nullptr});
    };

    for (const SkillRootBranch* root : Scenes::FindAll<SkillRootBranch>()) {
        const Node& node = root->GetNode();
        if (const auto* enemy = root->As<EnemyBranch>(); enemy && enemy->IsAlive()) {
            enemies.push_back(enemy->GetPivotPosition());
            add(node, enemies.back(), 1.1f, enemy);
        } else if (const auto* bullet = root->As<CommonBulletBranch>()) {
            if (bullet->GetLeaf()->GetTeam() == ETeamCategory::Hostile)
                add(node, node.GetPosition(), 0.45f, bullet->GetRoleObject());
        } else if (const auto* particle = root->As<FlipbookParticleBranch>();
                   particle && particle->GetLeaf()->GetTimer()) {
            // A warning is an effect on a timer. A long one is a row of round ones.
            const auto* sprite = node.GetBelow<SpriteRenderer>();
            if (!sprite) continue;
            const Vec2 size = sprite->GetSize() * Vec2(glm::abs(sprite->GetNode().GetWorldScale()));
            const Vec2 middle = sprite->GetNode().GetPosition(), along = sprite->GetNode().GetRight();
            const float radius = std::max(size.y / 2, 0.2f), reach = std::max(size.x / 2 - radius, 0.0f);
            for (float way = -reach; way <= reach; way += 2 * radius)
                dangers.push_back({middle + along * way, Vec2(0), radius + 0.3f, nullptr});
        }
    }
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

std::string Dangers::Blame(Vec2 place) const {
    const Danger* nearest = nullptr;
    for (const Danger& danger : dangers)
        if (danger.cause && (!nearest || Length(danger.place - place) < Length(nearest->place - place)))
            nearest = &danger;
    if (!nearest) return "the room";
    const std::string& name = nearest->cause->GetName();
    return name.substr(0, name.find('('));
}

} // namespace Zorvan::Game
