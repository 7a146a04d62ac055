#include "game/roles/Gait.h"

#include <cmath>
#include <numbers>

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(Gait) {
    ZORVAN_REQUIRED(_walker, _figure, _legs, _waist, _steps);
    ZORVAN_OPTIONAL(_roundLength, _bounce);
}

void Gait::OnEnable() {
    if (_walker) lastPlace = _walker->GetPosition();
}

void Gait::OnLateFrame() {
    if (!_walker || !_figure || !_legs || !_steps || _steps->GetPictures().empty()) return;
    if (Time::GetUnscaledDelta() == 0) return; // no time has passed: this frame only draws the last one again
    // A role that is slower than LeastSpeed, in units per second, only pushes against an obstacle, so it is shown
    // standing. MostRoundsASecond limits the speed of the legs, which would otherwise be a blur during a dash.
    constexpr float LeastSpeed = 0.3f, MostRoundsASecond = 6;
    const Vec2 place = _walker->GetPosition(), way = place - std::exchange(lastPlace, place);
    if (Length(way) <= LeastSpeed * Time::GetDelta()) {
        phase = 0;
        return Show(false, 0);
    }
    phase = std::fmod(phase + std::min(Length(way) / _roundLength, MostRoundsASecond * Time::GetDelta()), 1.0f);
    ShowStep(way);
}

void Gait::ShowStep(Vec2 way) {
    constexpr float Turn = 2 * std::numbers::pi_v<float>;
    const float ahead = _figure->GetNode().GetRight().x < 0 ? -way.x : way.x;
    const long heading = (std::lround(std::atan2(way.y, ahead) / Turn * Headings) + Headings) % Headings;
    const auto& pictures = _steps->GetPictures();
    const std::size_t round = pictures.size() / Headings;
    const auto step = static_cast<std::size_t>(phase * static_cast<float>(round));
    _legs->sprite = Cast<Sprite>(pictures[static_cast<std::size_t>(heading) * round + step]);
    Show(true, _bounce * (1 - std::cos(2 * Turn * phase)) / 2);
}

void Gait::Show(bool isWalking, float height) {
    _legs->SetEnabled(isWalking);
    _legs->color = _figure->color;
    _figure->mask = isWalking ? _waist.Get() : nullptr;
    _figure->GetNode().SetLocalPosition(Vec3(0, height, 0));
}

} // namespace Zorvan::Game
