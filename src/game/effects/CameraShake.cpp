/*
 * Gives a camera's view a swinging offset that fades to nothing. A leaf hands its settings to the
 * shaker on the main camera, and does nothing if either is missing. The shaker keeps one shake and
 * the time since it began, and computes the offset from them in every late frame.
 */
#include "game/effects/CameraShake.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "engine/render/Camera.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCameraShakeData, strength, duration);
ZORVAN_REGISTER(CameraShaker);
ZORVAN_DESCRIBE(CameraShakeEffectSourceBranch) {
    ZORVAN_OPTIONAL(shake);
    type.Main("shake");
}

float CameraShaker::GetStrength() const {
    // The strength falls in a straight line. A duration of 0 gives 0 without reaching the
    // division.
    return elapsed < shake.duration ? shake.strength * (1 - elapsed / shake.duration) : 0;
}

void CameraShaker::Shake(const FCameraShakeData& data) {
    // Compares with the strength that is left: a shake of 1 over 2 seconds has 0.5 left after 1
    // second, so a new one of 0.6 replaces it.
    if (data.strength < GetStrength()) return;
    shake = data;
    elapsed = 0;
}

void CameraShaker::OnLateFrame() {
    // Radians per second. The two speeds differ, so that the view does not swing along a straight line.
    constexpr float Across = 82, Along = 63;
    if (auto* camera = Get<Camera>())
        camera->viewOffset = GetStrength() * Vec2(std::cos(Across * elapsed), std::sin(Along * elapsed));
    elapsed += Time::GetUnscaledDelta();
}

void CameraShakeEffectLeaf::Play(FProbe* probe) {
    SpellLeaf::Play(probe);
    const Camera* camera = Camera::GetMain();
    if (auto* shaker = camera ? camera->Get<CameraShaker>() : nullptr) shaker->Shake(shake);
}

SpellLeaf* CameraShakeEffectSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) {
    auto* effect = NewFor<CameraShakeEffectLeaf>(leaf);
    effect->shake = shake;
    effect->Construct();
    return effect;
}

} // namespace Zorvan::Game
