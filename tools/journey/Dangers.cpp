/*
 * Turns what is seen of a fight into moving circles and rates a walk against them. Look empties
 * the lists and calls Spot, which fills them through the Add methods; Judge then reads them until
 * the next look. Speeds come from comparing the places of two looks.
 */
#include "journey/Dangers.h"

#include "engine/physics/Collider.h"
#include "engine/render/SpriteRenderer.h"

namespace Zorvan::Game {

namespace {

// Added to the size of bullets and warnings, so the hero can be judged as a point.
constexpr float HeroRadius = 0.32f;

Vec2 ScaleOf(const Component& part) { return Vec2(glm::abs(part.GetNode().GetWorldScale())); }

} // namespace

void Dangers::Look(float seconds) {
    sinceLastLook = seconds;
    // This must come before Spot, which fills the new places while Track compares with the old
    // ones. What is missing from one look has no speed at the next.
    placesBefore = std::exchange(places, {});
    dangers.clear();
    enemies.clear();
    Spot();
}

Vec2 Dangers::Track(const Node& node, Vec2 place) {
    // Nothing flies faster than this many units a second; what seems to has come out of the pool somewhere else.
    constexpr float FastestFlight = 20;
    places[&node] = place;
    const auto last = placesBefore.find(&node);
    if (last == placesBefore.end() || sinceLastLook <= 0) return Vec2(0);
    // Moving 0.5 units in 0.1 seconds gives 5. A jump of 3 units would give 30, and counts as
    // standing still.
    const Vec2 velocity = (place - last->second) / sinceLastLook;
    return Length(velocity) > FastestFlight ? Vec2(0) : velocity;
}

void Dangers::AddEnemy(const Node& node, Vec2 place) {
    enemies.push_back(place);
    dangers.push_back({place, Track(node, place), 1.1f});
}

void Dangers::AddBullet(const Node& node) {
    const auto* collider = node.GetBelow<Collider>();
    if (!collider || !collider->IsActiveAndEnabled()) return;
    const Rect bounds = collider->GetBounds();
    const auto* box = collider->As<BoxCollider>();
    // A box is measured along its own axes, since the bounds of a turned one would be too large.
    AddBox(bounds.GetCenter(), node.GetRight(), box ? box->GetSize() * ScaleOf(*box) : bounds.GetSize(),
           Track(node, bounds.GetCenter()));
}

void Dangers::AddBox(Vec2 middle, Vec2 along, Vec2 size, Vec2 velocity) {
    // A size of 2 by 0.4 gives radius 0.2 and reach 0.8, so circles stand at -0.8, -0.3, 0.2 and
    // 0.7. A square gets a single one.
    const float radius = std::max(size.y / 2, 0.12f), reach = std::max(size.x / 2 - radius, 0.0f);
    for (float way = -reach; way <= reach; way += 2 * std::max(radius, 0.25f))
        dangers.push_back({middle + along * way, velocity, radius + HeroRadius});
}

void Dangers::AddWarning(const SpriteRenderer& mark) {
    const Vec2 middle = mark.GetNode().GetPosition(), along = mark.GetNode().GetRight();
    const Vec2 size = mark.GetSize() * ScaleOf(mark);
    if (!mark.sprite || mark.sprite->GetName() != "cone") return AddBox(middle, along, size, Vec2(0));
    // The circles grow with their distance from the narrow end: a share of 0.15 lies 0.35 lengths
    // behind the middle.
    for (const float share : {0.15f, 0.3f, 0.55f, 0.9f})
        dangers.push_back({middle + along * size.x * (share - 0.5f), Vec2(0), size.y / 2 * share + HeroRadius});
}

float Dangers::Judge(Vec2 place, Vec2 velocity) const {
    float sum = 0;
    for (const Danger& danger : dangers) {
        float worst = 0;
        for (const float time : {0.12f, 0.25f, 0.38f, 0.5f}) {
            // Both sides move on for the same time. A gap of one radius gives 0.6, and from 1.6
            // radii on it gives 0; sooner moments weigh more.
            const float gap = Length(danger.place + danger.velocity * time - place - velocity * time);
            worst += std::clamp(1.6f - gap / danger.radius, 0.0f, 1.6f) * (1 - time);
        }
        sum += worst;
    }
    return sum;
}

} // namespace Zorvan::Game
