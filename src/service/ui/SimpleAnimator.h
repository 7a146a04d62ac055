#pragma once

#include <vector>

#include "engine/ui/Image.h"

namespace OstraCommon::UI {

/// Shows sprites one after the other in an image. Starts whenever the component is enabled.
class SimpleAnimator final : public Zorvan::Component {
    ZORVAN_CLASS(SimpleAnimator, Zorvan::Component)
public:
    std::vector<Zorvan::Ptr<Zorvan::Sprite>> sprites;
    Zorvan::Ptr<Zorvan::Image> image;
    bool isRepeat = true;
    float interval = 0.1f; ///< How long each sprite is shown, in seconds of game time.
    bool isActive = false; ///< Set this to false to end the animation after its last sprite.

    /// Starts the animation again with the first sprite.
    void RunAnim();

    void OnEnable() override { RunAnim(); }
    void OnDisable() override { isActive = false; }

private:
    Zorvan::RoutineHandle running;

    Zorvan::Routine ShowFrames(float secondsEach);
};

} // namespace OstraCommon::UI
