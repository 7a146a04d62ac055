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

/// Reveals one thing that the player has won or bought. It holds a tile for each kind of thing, and shows the one that
/// fits.
class GachaDropSlot : public Widget {
    ZORVAN_CLASS(GachaDropSlot, Widget)
public:
    Ptr<WareSlot> _currentWareSlot; ///< The tile that was shown last.
    float _appearSpeed = 1;         ///< The factor at which the slot's clip plays.
    bool animationFullMode = false; ///< Whether the tiles show their strip of details.

    /// Lets a click on any tile raise OnClickSlot.
    void Init();
    void Refresh() override;

    /// These also redraw. A description is shown rather than goods.
    void SetDescribeContext(FCultivateDescribeContext* context);
    void SetFateCargo(FateCargo* value);

    /// Plays the full animation or the short one. Only after the full one do tiles show their strip of details.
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
    Ptr<Image> _dropEffect;                                              ///< Glows while the slot appears.
    Ptr<AnimatorController> _fullAppearAnimation, _shortAppearAnimation; ///< Both show the content as they play.
    bool _autoPlay = true; ///< Whether Show also plays the animation of goods.
    Ptr<FateCargo> _fateCargo;
    VoidEvent _clickSlotEvent;

    void Click() { _clickSlotEvent.Invoke(); }
    void ShowContent(bool value);
};

} // namespace Zorvan::Game
