#include "game/practice/ViewShake.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(ViewShake) { type.Field("fading", &ViewShake::fading); }

void ViewShake::Shake(float strength) {
    if (ViewShake* view = current) view->strength = std::max(view->strength, strength);
}

void ViewShake::OnLateFrame() {
    if (strength == 0) return;
    strength *= std::exp(-Time::GetDelta() / fading);
    if (strength < 0.002f) strength = 0;
    // Two waves that never meet look like chance, and leave the game's random numbers alone.
    const auto now = static_cast<float>(Time::GetNow());
    GetNode().SetLocalPosition(Vec3(std::sin(now * 83), std::cos(now * 67), 0) * strength);
}

} // namespace Zorvan::Game
