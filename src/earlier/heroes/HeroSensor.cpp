/*
 * Tracks the opponents inside a trigger and finds the nearest one for aiming. Entering and leaving
 * colliders change the list and raise the events. Listed opponents may die without leaving, so the
 * search through a list checks each entry for life again. The search by sight doesn't use the
 * list: it goes through the enemies of the current room.
 */
#include "earlier/heroes/HeroSensor.h"

#include <algorithm>
#include <limits>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/common/ColliderExtention.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/RoomEnemySpawnArea.h"
#include "earlier/monsters/Enemy.h"
#include "engine/core/Describe.h"
#include "framework/basics/AngleBetween.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HeroSensor, onCollect, onRemove, owner);

namespace {

/// Returns the target as a skill if its owner is alive. Otherwise returns null.
Skill* AsLivingSkill(Actor* target) {
    Skill* skill = Cast<Skill>(target);
    return skill && skill->GetOwner() && skill->GetOwner()->alive ? skill : nullptr;
}

} // namespace

Skill* HeroSensor::GetOpponent(const Collider& other) const { return ColliderExtention::FindOpponent(other, owner); }

void HeroSensor::OnTriggerEnter(Collider& other) {
    RemoveNull(); // Without this the list would grow with each enemy that died inside the trigger.
    Skill* opponent = GetOpponent(other);
    if (opponent && CollectionExtention::AddUnique(targets, Ptr<Actor>(opponent))) onCollect.Invoke(opponent);
}

void HeroSensor::OnTriggerExit(Collider& other) {
    Skill* opponent = GetOpponent(other);
    // The event is raised only if the opponent was still listed. One that Refresh has already
    // removed causes no onRemove, neither there nor here.
    if (opponent && std::erase(targets, Ptr<Actor>(opponent)) > 0) onRemove.Invoke(opponent);
}

void HeroSensor::Refresh() {
    std::erase_if(targets, [](Actor* target) { return !AsLivingSkill(target); });
}

Skill* HeroSensor::GetNearTarget(const Skill& from, std::span<const Ptr<Actor>> targets) {
    Skill* nearest = nullptr;
    float best = std::numeric_limits<float>::max();
    for (Actor* target : targets) {
        Skill* skill = AsLivingSkill(target);
        if (!skill) continue;
        // Squared distances give the same order without a square root: an offset of (3, 4) gives
        // 25 and beats (6, 0) with 36. At equal distance the earlier entry wins.
        const float squared = LengthSquared(Vec2(skill->GetNode().GetPosition() - from.GetNode().GetPosition()));
        if (squared >= best) continue;
        best = squared;
        nearest = skill;
    }
    return nearest;
}

Skill* HeroSensor::GetNearTarget(const Skill& from, Vec2 viewDirection, float sightDistance, float sightAngle,
                                 std::span<const Ptr<Skill>> ignoreList, const std::function<bool(Skill&)>& condition) {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (!mode || !mode->enemyGenerator || !mode->enemyGenerator->spawnArea) return nullptr;

    Skill* nearest = nullptr;
    // Starting from the squared sight distance makes one comparison serve as both range limit and
    // search for the nearest. With a distance of 10 the limit is 100, so an enemy exactly 10 units
    // away is left out.
    float best = sightDistance * sightDistance;
    for (const Enemy* enemy : mode->enemyGenerator->spawnArea->enemyList) {
        if (!enemy || !enemy->IsReady()) continue;
        Skill* body = enemy->proxySkill;
        if (body == &from || std::ranges::count(ignoreList, Ptr<Skill>(body)) > 0) continue;
        // Points from the enemy to the searcher. For a searcher at (0, 0) and an enemy at (4, 0)
        // it is (-4, 0), so viewDirection must be (-1, 0) to find that enemy.
        const Vec2 way = Vec2(from.GetNode().GetPosition() - enemy->GetNode().GetPosition());
        if (LengthSquared(way) >= best) continue;
        // The angle is split over both sides: 90 accepts angles below 45. From 360 on, the
        // direction doesn't matter.
        if (sightAngle < 360 && AngleBetween(viewDirection, way) >= sightAngle / 2) continue;
        // Tested last, so it is called only for enemies that are nearer than the best one so far.
        if (condition && !condition(*body)) continue;
        best = LengthSquared(way);
        nearest = body;
    }
    return nearest;
}

} // namespace Zorvan::Game::Earlier
