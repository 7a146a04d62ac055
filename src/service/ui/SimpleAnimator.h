#pragma once

#include <vector>

#include "engine/ui/Image.h"

namespace OstraCommon::UI {

/// Shows sprites one after the other in an image, by game time. It starts whenever it is enabled.
class SimpleAnimator final : public Zorvan::Component {
    ZORVAN_CLASS(SimpleAnimator, Zorvan::Component)
public:
    std::vector<Zorvan::Ptr<Zorvan::Sprite>> sprites;
    Zorvan::Ptr<Zorvan::Image> image;
    bool isRepeat = true;
    float interval = 0.1f; ///< Seconds for each sprite.
    bool isActive = false; ///< Once this is false, the animation ends with its last sprite.

    /// Begins again with the first sprite.
    void RunAnim();

    void OnEnable() override { RunAnim(); }
    void OnDisable() override { isActive = false; }

private:
    Zorvan::RoutineHandle running;

    Zorvan::Routine ShowFrames(float secondsEach);
};

} // namespace OstraCommon::UI
