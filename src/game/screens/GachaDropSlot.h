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

/// Reveals one thing that the player has won or bought. It holds a tile of each kind and shows the one that fits.
class GachaDropSlot : public Widget {
    ZORVAN_CLASS(GachaDropSlot, Widget)
public:
    /// Lets a click on any tile raise OnClickSlot.
    void Init();
    void Refresh() override;

    /// These redraw. A description comes before goods.
    void SetDescribeContext(FCultivateDescribeContext* context);
    void SetFateCargo(FateCargo* value);

    /// Tiles show their strip of details after the full animation only.
    void PlayAnimation(bool full);
    void Show();
    void Hide();
    void Show(FateCargo* cargo, int count);

    /// The tile that was shown last.
    Ptr<WareSlot> _currentWareSlot;
    VoidEvent& OnClickSlot() { return _clickSlotEvent; }
    float _appearSpeed = 1;
    bool animationFullMode = false;

protected:
    Ptr<CultivateItemDescriptorBase> descriptorLeaf;
    Ptr<CultivateItemWidgetStream> serializerHandle;
    Ptr<Node> _contentLayout;
    Ptr<WareSlot> _roleSlot, _weaponSlot, _suiteSlot, _skillSlot, _roleSkillSlot;
    Ptr<FateItemSlot> _fateItemSlot;
    Ptr<Animator> _appearAnimator;
    /// The glow while it appears.
    Ptr<Image> _dropEffect;
    /// Each switches the content on as it plays.
    Ptr<AnimatorController> _fullAppearAnimation, _shortAppearAnimation;
    /// Whether showing goods plays the animation.
    bool _autoPlay = true;
    Ptr<FateCargo> _fateCargo;
    VoidEvent _clickSlotEvent;

    void Click() { _clickSlotEvent.Invoke(); }
    void ShowContent(bool value);
};

} // namespace Zorvan::Game
