/*
 * Slides a rune in a straight line from one grid cell to another. Blow sets both end points and
 * restarts the clock, and OnFrame interpolates between them until the duration has passed.
 * OnCreate has to run first, because it finds the bullet and fixes the duration.
 */
#include "earlier/bullets/HuanglongRuneMovement.h"

#include "earlier/bosses/HuanglongSpell.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/bullets/BulletBody.h"
#include "engine/animation/Animator.h"
#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HuanglongRuneMovement, _effectTransform);

void HuanglongRuneMovement::OnCreate() {
    TranslateMovement::OnCreate();
    bullet = Get<Bullet>();
    duration = 1 / GetSpeed();
}

void HuanglongRuneMovement::Blow(HuanglongRuneField& runeField, int cellOffset) {
    constexpr int BlowId = HashName("Blow"), BlowSpeedId = HashName("BlowSpeed");
    startPosition = runeField.GetCellPosition(cell);
    // The x index changes by 2 for each cell of offset, so an offset of -3 changes it by -6. The
    // start position has to be read before this.
    cell.x += 2 * cellOffset;
    targetPosition = runeField.GetCellPosition(cell);
    moving = true;
    moveTime = 0;
    if (Animator* animator = bullet && bullet->body ? bullet->body->model.animator.Get() : nullptr) {
        animator->SetTrigger(BlowId);
        animator->SetFloat(BlowSpeedId, GetSpeed());
    }
    ShowSliding(true, cellOffset > 0);
}

void HuanglongRuneMovement::OnFrame() {
    if (!moving) return;
    MovePosition2D(Lerp(startPosition, targetPosition, Clamp01(moveTime / duration)));
    // Uses the same moveTime that has just placed the rune, so the slide ends only in a frame
    // where Clamp01 gave 1 and the rune was put on its target.
    moving = moveTime < duration;
    moveTime += Time::GetDelta();
    if (!moving) ShowSliding(false, false);
}

void HuanglongRuneMovement::ShowSliding(bool isSliding, bool isFlipped) {
    if (bullet && bullet->body && bullet->body->model.renderer) bullet->body->model.renderer->isFlippedX = isFlipped;
    if (_effectTransform) _effectTransform->SetActive(!isSliding);
}

} // namespace Zorvan::Game::Earlier
