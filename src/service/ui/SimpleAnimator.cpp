#include "service/ui/SimpleAnimator.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"

namespace OstraCommon::UI {

ZORVAN_FIELDS(SimpleAnimator, sprites, image, isRepeat, interval);

void SimpleAnimator::RunAnim() {
    running.Stop();
    if (sprites.empty()) return;
    isActive = true;
    StartRoutine(running, ShowFrames(interval));
}

Zorvan::Routine SimpleAnimator::ShowFrames(float secondsEach) {
    do {
        for (std::size_t frame = 0; frame < sprites.size(); ++frame) {
            image->SetSprite(sprites[frame]);
            co_await Zorvan::Seconds(secondsEach);
        }
    } while (isRepeat && isActive && !sprites.empty());
}

} // namespace OstraCommon::UI
