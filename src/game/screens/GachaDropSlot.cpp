/*
 * Shows an item or a store article in one of several tiles. SetDescribeContext and SetFateCargo
 * store their value and call Refresh, which hides the tiles and then shows the one that fits.
 * Whether the content is visible at all is a separate matter: Show() and Hide() switch it
 * directly, while PlayAnimation leaves it to the animation.
 */
#include "game/screens/GachaDropSlot.h"

#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorController.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/screens/home/FateItemSlot.h"
#include "game/screens/home/FateStore.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(GachaDropSlot) {
    ZORVAN_REQUIRED(_contentLayout, _weaponSlot, _suiteSlot, _appearAnimator);
    ZORVAN_OPTIONAL(_roleSlot, _skillSlot, _roleSkillSlot, _fateItemSlot, _dropEffect, _fullAppearAnimation,
                    _shortAppearAnimation, _appearSpeed, _autoPlay, _clickSlotEvent);
}

void GachaDropSlot::Init() {
    for (WareSlot* tile : {_roleSlot, _weaponSlot, _suiteSlot, _skillSlot, _roleSkillSlot})
        if (tile) tile->GetButton().onClick.AddListener(this, &GachaDropSlot::Click);
}

void GachaDropSlot::SetDescribeContext(FCultivateDescribeContext* context) {
    // A null context clears both pointers, so Refresh falls back to the article, if there is one.
    descriptorLeaf = context ? context->descriptor.Get() : nullptr;
    serializerHandle = context ? context->describeSerializer.Get() : nullptr;
    Refresh();
}

void GachaDropSlot::SetFateCargo(FateCargo* value) {
    _fateCargo = value;
    Refresh();
}

// The item takes precedence over the article. With neither, all tiles stay hidden.
void GachaDropSlot::Refresh() {
    for (WareSlot* tile : {_roleSlot, _weaponSlot, _suiteSlot, _skillSlot, _roleSkillSlot}) {
        Widgets::Hide(tile);
        if (tile) tile->SetDisplayInfo(animationFullMode);
    }
    Widgets::Hide(_fateItemSlot);
    if (descriptorLeaf) {
        // An item without a serializer is treated like one without the large icon and gets
        // _suiteSlot.
        _currentWareSlot = serializerHandle && serializerHandle->largeIconFlag ? _weaponSlot : _suiteSlot;
        Widgets::SetShown(_currentWareSlot, true);
        _currentWareSlot->SetDescriptor(descriptorLeaf);
    } else if (_fateCargo && _fateItemSlot) {
        Widgets::SetShown(_fateItemSlot, true);
        _fateItemSlot->SetCargo(_fateCargo);
    }
}

void GachaDropSlot::PlayAnimation(bool full) {
    if (_dropEffect) _dropEffect->SetEnabled(true);
    animationFullMode = full;
    _appearAnimator->SetController(full ? _fullAppearAnimation : _shortAppearAnimation);
    _appearAnimator->speed = _appearSpeed;
    _appearAnimator->SetEnabled(true);
    // Restarts the animation. If the controller is the same as the last time, the animation would otherwise continue
    // where it stopped.
    _appearAnimator->Play(0);
}

void GachaDropSlot::Show() { ShowContent(true); }
void GachaDropSlot::Hide() { ShowContent(false); }

void GachaDropSlot::ShowContent(bool value) {
    // The glow belongs to the animation, so switching the content directly turns it off in both
    // directions.
    if (_dropEffect) _dropEffect->SetEnabled(false);
    _contentLayout->SetActive(value);
}

void GachaDropSlot::Show(FateCargo* cargo, int count) {
    // Comes before SetFateCargo, because it sets animationFullMode, which the refresh there passes
    // on to the tiles.
    if (_autoPlay) PlayAnimation(true);
    // Set before the refresh, so that the count is in place when the tile receives its article.
    _fateItemSlot->countValue = count;
    SetFateCargo(cargo);
}

} // namespace Zorvan::Game
