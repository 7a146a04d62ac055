#pragma once

#include "framework/basics/TypeEvent.h"
#include "game/screens/Screens.h"

namespace Zorvan {
class AnimatorController;
}

namespace Zorvan::Game {

class CultivateItemDescriptorBase;
class CultivateItemWidgetStream;
class FateCargo;
class FateItemSlot;
class FCultivateDescribeContext;
class WareSlot;

/// Shows an item that the player has won or bought, with an animation. It contains a tile for each kind of item, and
/// shows the tile that fits.
class GachaDropSlot : public Widget {
    ZORVAN_CLASS(GachaDropSlot, Widget)
public:
    Ptr<WareSlot> _currentWareSlot; ///< The tile that was shown last.
    float _appearSpeed = 1;         ///< The speed of the slot's animation.
    bool animationFullMode = false; ///< If true, the tiles also show details, such as the level or amount.

    /// Connects the click events of all tiles to OnClickSlot. Must be called once.
    void Init();
    void Refresh() override;

    /// Sets the item and refreshes the slot. While an item is set, the slot does not show the article from
    /// SetFateCargo.
    void SetDescribeContext(FCultivateDescribeContext* context);
    /// Sets the article of the store that the slot shows while no item is set. Refreshes the slot.
    void SetFateCargo(FateCargo* value);

    /// Plays the full animation, or the short one if `full` is false. With the full animation, the slot also shows
    /// details of the item, such as its level.
    void PlayAnimation(bool full);
    void Show();
    void Hide();
    void Show(FateCargo* cargo, int count);

    VoidEvent& OnClickSlot() { return _clickSlotEvent; }

protected:
    Ptr<CultivateItemDescriptorBase> descriptorLeaf;
    Ptr<CultivateItemWidgetStream> serializerHandle;
    Ptr<Node> _contentLayout;
    Ptr<WareSlot> _roleSlot, _weaponSlot, _suiteSlot, _skillSlot, _roleSkillSlot;
    Ptr<FateItemSlot> _fateItemSlot;
    Ptr<Animator> _appearAnimator;
    /// A glow that is visible while the slot appears.
    Ptr<Image> _dropEffect;
    Ptr<AnimatorController> _fullAppearAnimation, _shortAppearAnimation; ///< Both animations make the content visible.
    bool _autoPlay = true; ///< If true, Show(cargo, count) also plays the full animation.
    Ptr<FateCargo> _fateCargo;
    VoidEvent _clickSlotEvent;

    void Click() { _clickSlotEvent.Invoke(); }
    void ShowContent(bool value);
};

} // namespace Zorvan::Game
