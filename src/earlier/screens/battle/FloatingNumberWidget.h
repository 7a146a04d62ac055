#pragma once

#include <optional>
#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "framework/animation/Timeline.h"
#include "framework/basics/RandRange.h"
#include "framework/widgets/Widget.h"

namespace Zorvan::Game::Earlier {

/// A number or a word, such as the damage of a hit, that rises above a fighter and then destroys itself. Set text,
/// color and offsetY before its first frame.
class FloatingNumberWidget : public Widget {
    ZORVAN_CLASS(FloatingNumberWidget, Widget)
public:
    Timeline floatingAnimator; ///< The animation. Curve 0 moves the text upwards, and curve 1 scales its size.
    /// A factor for the height to which the text rises. Only the lower end of the range is used.
    RandFloat moveSpeed{1, 1};
    RandFloat zoomSpeed{1, 1}; ///< A factor for the size of the text. Each text picks a random number from this range.
    float duration = 1;        ///< Seconds until the text disappears.
    /// How far to the side of the fighter the text may appear, in units. Each text picks a random number from this
    /// range.
    RandFloat offsetX{-0.5f, 0.5f};

    std::string text;
    float offsetY = 0;          ///< How high the text rises above the place where it appears, in units.
    std::optional<Color> color; ///< If empty, the text keeps the color of its template.

    void OnCreate() override;
    void OnStart() override;
    /// Returns the speed at which the animation plays. 1 means that the animation lasts one second.
    float GetPlaySpan() const { return 1 / duration; }
    void End();

private:
    Vec3 startPosision = Vec3(0);
    float moveScale = 1, zoomScale = 1;

    void Animate(const std::vector<float>& values);
};

} // namespace Zorvan::Game::Earlier
