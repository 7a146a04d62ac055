#pragma once

#include <optional>
#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "framework/animation/Timeline.h"
#include "framework/basics/RandRange.h"
#include "framework/widgets/Widget.h"

namespace Zorvan::Game::Earlier {

/// Shows a number or a word in the world, which rises, swells and destroys itself. Whoever spawns it sets its text,
/// color and height before its first frame.
class FloatingNumberWidget : public Widget {
    ZORVAN_CLASS(FloatingNumberWidget, Widget)
public:
    Timeline floatingAnimator;      ///< Curve 0 drives the rise, curve 1 the scale.
    RandFloat moveSpeed{1, 1};      ///< Its low end scales the rise.
    RandFloat zoomSpeed{1, 1};      ///< Scales the size, by a random factor for each number.
    float duration = 1;             ///< Seconds.
    RandFloat offsetX{-0.5f, 0.5f}; ///< How far to the side it is spawned.

    std::string text;
    float offsetY = 0;          ///< How high it rises.
    std::optional<Color> color; ///< Without one the color of the template stays.

    void OnCreate() override;
    void OnStart() override;
    float GetPlaySpan() const { return 1 / duration; }
    void End();

private:
    Vec3 startPosision = Vec3(0);
    float moveScale = 1, zoomScale = 1;

    void Animate(const std::vector<float>& values);
};

} // namespace Zorvan::Game::Earlier
