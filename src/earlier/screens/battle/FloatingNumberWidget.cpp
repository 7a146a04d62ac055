/*
 * Floats a number through the world while an animation plays, then destroys its node. The
 * callbacks are connected on creation, before the start plays the animation, and the start also
 * fixes the position and scales that each step uses.
 */
#include "earlier/screens/battle/FloatingNumberWidget.h"

#include "engine/core/Describe.h"
#include "engine/render/WorldText.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(FloatingNumberWidget, floatingAnimator, moveSpeed, zoomSpeed, duration, offsetX);

void FloatingNumberWidget::OnCreate() {
    floatingAnimator.onMultiAnimation.Add({this, &FloatingNumberWidget::Animate});
    floatingAnimator.onAnimationFinish.Add({this, &FloatingNumberWidget::End});
}

void FloatingNumberWidget::OnStart() {
    if (WorldText* textMesh = Get<WorldText>()) {
        textMesh->text = text;
        if (color) textMesh->color = *color;
        textMesh->SetSortingLayer(std::string(SortingLayerId::widget));
    }
    startPosision = GetNode().GetLocalPosition();
    moveScale = moveSpeed.GetLow();
    zoomScale = zoomSpeed.Get();
    floatingAnimator.Play(*this, GetPlaySpan());
}

void FloatingNumberWidget::Animate(const std::vector<float>& values) {
    // Each step is computed from the start position, so offsets don't add up. With a value of 0.5,
    // a moveScale of 2 and an offsetY of 3, the number stands 3 above its start. The animator must
    // deliver at least two values, the second for the size.
    GetNode().SetLocalPosition(startPosision + Vec3(0, values[0] * moveScale * offsetY, 0));
    GetNode().SetLocalScale(Vec3(Vec2(values[1] * zoomScale), 1));
}

void FloatingNumberWidget::End() { GetNode().Destroy(); }

} // namespace Zorvan::Game::Earlier
