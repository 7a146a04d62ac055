/*
 * Keeps a row of slots in step with a role's debuffs. RefreshRoot counts the debuffs that have an
 * icon, rebuilds the row if the count differs from the number of slots, and then hands the debuffs
 * to the slots in order. A slot reads the stack and times from its buff and turns them into an
 * icon and two labels. FindBuffIcon decides both the count and the hand-out, so the two agree.
 */
#include "game/screens/BuffBagView.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "game/ammo/BuffAmmo.h"
#include "game/ammo/CommonBuff.h"
#include "game/common/TextureExtention.h"
#include "game/roles/BattleRole.h"
#include "game/roles/BuffBoard.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(BuffSlotWidget, _commonBorder, _runePassiveBorder, _icon, _polygonIcon, _stackText, _timeText);
ZORVAN_DESCRIBE(BuffBagView) { ZORVAN_REQUIRED(_buffSource, _bag); }

namespace {

// A null buff, source or canvas gives null, which means that the buff is not shown.
Sprite* FindBuffIcon(const BuffAmmoChunk* buff) {
    const FBuffCanvasDefine* canvas = buff && buff->GetSource() ? buff->GetSource()->GetCanvas() : nullptr;
    return canvas ? canvas->_icon.Get() : nullptr;
}

} // namespace

void BuffSlotWidget::SetBuffAmmo(BuffAmmoChunk* value) {
    buffAmmoChunk = value;
    RefreshRoot();
}

void BuffSlotWidget::RefreshRoot() {
    Sprite* icon = FindBuffIcon(buffAmmoChunk);
    if (!icon) return Show(nullptr);
    // GetStack returns 1 when the buff was applied twice. The slot then shows 2.
    const BuffBranch& buff = *buffAmmoChunk->GetCommonBuff();
    Show(icon, buff.GetStack() > 0 ? buff.GetStack() + 1 : 0, buff.GetLeaf()->durationValue, buff.GetLeaf()->GetTime());
}

void BuffSlotWidget::Show(Sprite* icon, int count, float duration, float time) {
    if (!icon) return Widgets::Hide(_timeText, _stackText, this);
    Widgets::ShowItemIcon(icon, TextureExtention::IsPolygonIcon(icon), _icon, _polygonIcon, nullptr);
    GetNode().SetActive(true);

    if (count > 0)
        Widgets::ShowText(_stackText, std::to_string(count));
    else
        Widgets::Hide(_stackText);

    // A buff that lasts 8 seconds and has run for 2.5 shows "5.5".
    if (const float remaining = duration - time; duration > 0.01f && remaining > 0.01f)
        Widgets::ShowText(_timeText, ToTimeText(remaining));
    else
        Widgets::Hide(_timeText);
}

void BuffSlotWidget::SetIconColor(const Color& value) {
    for (Image* image : {_icon, _polygonIcon})
        if (image) image->color = value;
}

// Rounds to milliseconds first, then cuts off. As a float, 9.9 is slightly less than 9.9. Rounding
// makes it 9900, which gives "9.9", while cutting at once would give 9899 and "9.8".
std::string BuffSlotWidget::ToTimeText(float seconds) {
    const int milliseconds = RoundToInt(seconds * 1000.0), whole = milliseconds / 1000;
    if (whole < 10) return std::to_string(whole) + "." + std::to_string(milliseconds % 1000 / 100);
    if (whole < 60) return std::to_string(whole);
    return std::to_string(whole / 60 % 60) + (whole % 60 < 10 ? ":0" : ":") + std::to_string(whole % 60);
}

void BuffBagView::Refresh() {
    Widget::Refresh();
    RefreshRoot();
}

void BuffBagView::RefreshRoot() {
    if (!roleObject) return;
    const auto& debuffs = roleObject->GetBuffBoard()->GetDebuffs();
    if (const auto count = std::count_if(debuffs.begin(), debuffs.end(), FindBuffIcon); count != std::ssize(slotList))
        RebuildSlots(static_cast<std::size_t>(count));
    auto slot = slotList.begin();
    // The slot advances only for debuffs with an icon. Their number equals the size of slotList
    // here, so the iterator stays in range.
    for (BuffAmmoChunk* debuff : debuffs)
        if (FindBuffIcon(debuff)) (*slot++)->SetBuffAmmo(debuff);
}

// Emptying the row first makes the counts differ in RefreshRoot as soon as one debuff has an icon,
// which forces new slots. Without a role the row stays empty.
void BuffBagView::RefreshRootList() {
    RebuildSlots(0);
    RefreshRoot();
}

void BuffBagView::RebuildSlots(std::size_t count) {
    // The exchange leaves slotList empty, so the loop below starts counting from 0.
    for (const Ptr<BuffSlotWidget>& slot : std::exchange(slotList, {}))
        if (slot) slot->GetNode().Destroy();
    while (slotList.size() < count) slotList.push_back(&Widgets::AddEntry(_buffSource, _bag));
}

} // namespace Zorvan::Game
