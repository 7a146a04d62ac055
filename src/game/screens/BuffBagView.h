#pragma once

#include <string>
#include <vector>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class BuffAmmoChunk;

/// Shows the icon of a buff, how many times it is stacked, and its remaining time.
class BuffSlotWidget : public Widget {
    ZORVAN_CLASS(BuffSlotWidget, Widget)
public:
    /// Sets the buff that the slot shows, and refreshes the slot.
    void SetBuffAmmo(BuffAmmoChunk* value);
    void RefreshRoot();

    /// Returns "7.3" below ten seconds, "42" below a minute, and "2:05" from then on.
    static std::string ToTimeText(float seconds);

protected:
    /// Shows a buff, or hides the slot if `icon` is null. `duration` is how long the buff lasts, and `time` how long it
    /// has lasted so far, both in seconds. A count or a duration of 0 is not shown.
    void Show(Sprite* icon, int count = 0, float duration = 0, float time = 0);
    void SetIconColor(const Color& value);

private:
    Ptr<BuffAmmoChunk> buffAmmoChunk;
    Ptr<Image> _commonBorder, _runePassiveBorder;
    Ptr<Image> _icon, _polygonIcon;
    Ptr<AnyLabel> _stackText, _timeText;
};

/// Shows the debuffs of a role in a row. Skips debuffs without an icon. The owner must call Refresh every frame.
class BuffBagView : public Widget {
    ZORVAN_CLASS(BuffBagView, Widget)
public:
    Ptr<BattleRoleBranch> roleObject;

    void Refresh() override;
    void RefreshRoot();
    /// Replaces all slots by new slots, and refreshes them.
    void RefreshRootList();

protected:
    std::vector<Ptr<BuffSlotWidget>> slotList;

    /// Replaces all slots by the given number of new slots.
    void RebuildSlots(std::size_t count);

private:
    Ptr<BuffSlotWidget> _buffSource;
    Ptr<Node> _bag;
};

} // namespace Zorvan::Game
