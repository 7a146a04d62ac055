#include "framework/effects/TrailFadeout.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/render/TrailRenderer.h"
#include "engine/scene/Time.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(TrailFadeout, trail);

void TrailFadeout::OnCreate() {
    if (!trail) trail = Get<TrailRenderer>();
}

void TrailFadeout::OnStart() { startTime = Time::GetNow(); }

void TrailFadeout::OnParentChanged() {
    // This is a little less than the age of the oldest point, so that the trail begins to shrink at once.
    trail->time = static_cast<float>(std::max(Time::GetNow() - startTime - 0.1, 0.0));
}

} // namespace Zorvan::Runtime
