#pragma once

#include <string>
#include <vector>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class BuffAmmoChunk;

/// The icon of one buff, with how often it was laid on and how long it lasts.
class BuffSlotWidget : public Widget {
    ZORVAN_CLASS(BuffSlotWidget, Widget)
public:
    /// Redraws.
    void SetBuffAmmo(BuffAmmoChunk* value);
    void RefreshRoot();

    /// "7.3" below ten seconds, "42", and "2:05" above a minute.
    static std::string ToTimeText(float seconds);

protected:
    /// Hides the slot when the icon is null. A count or a duration of 0 is not shown. Times are in seconds.
    void Show(Sprite* icon, int count = 0, float duration = 0, float time = 0);
    void SetIconColor(const Color& value);

private:
    Ptr<BuffAmmoChunk> buffAmmoChunk;
    Ptr<Image> _commonBorder, _runePassiveBorder;
    Ptr<Image> _icon, _polygonIcon;
    Ptr<AnyLabel> _stackText, _timeText;
};

/// The row of a role's debuffs; those without an icon take no place in it. Its owner refreshes it every frame.
class BuffBagView : public Widget {
    ZORVAN_CLASS(BuffBagView, Widget)
public:
    void Refresh() override;
    void RefreshRoot();
    /// Makes all slots anew.
    void RefreshRootList();

    Ptr<BattleRoleBranch> roleObject;

protected:
    std::vector<Ptr<BuffSlotWidget>> slotList;

    /// Replaces the slots by so many new ones.
    void RebuildSlots(std::size_t count);

private:
    Ptr<BuffSlotWidget> _buffSource;
    Ptr<Node> _bag;
};

} // namespace Zorvan::Game
