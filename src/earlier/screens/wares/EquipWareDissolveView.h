#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/widgets/FloatingView.h"
#include "framework/widgets/Widget.h"
#include "game/screens/Annotation.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Slider;
class Toggle;
} // namespace Zorvan

namespace Zorvan::Game {
class WareSlot;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class EarlierBagView;
class EarlierWarePropertyView;

/// Lets the player set a limit for the potential of armor. Only pieces below the limit are chosen automatically for
/// dissolving.
class DissolveFilterView : public FloatingView {
    ZORVAN_CLASS(DissolveFilterView, FloatingView)
public:
    void Init();
    void OnEnable() override { Refresh(); }
    void Refresh() override;
    void OnSlider(float value);
    /// Called when the player clicks on the toggle of a quality. Armor can then be chosen automatically for dissolving
    /// if it has this quality or a lower one.
    void OnQualityToggle(Toggle* toggle);

private:
    std::vector<Ptr<Toggle>> _qualityToggles; ///< One toggle for each quality, from normal upwards.
    Ptr<AnyLabel> _potentialText;
    Ptr<Slider> _potentialSlider;

    void SetBound(int potential);
};

/// The page of the forge on which the player dissolves armor into materials. The player can't choose armor that is
/// locked, or that a role wears.
class EquipWareDissolveView : public Widget {
    ZORVAN_CLASS(EquipWareDissolveView, Widget)
public:
    void Init();
    void OnEnable() override;
    void OnDisable() override;

    /// Chooses all armor that passes PlayerInventory::dissolveFilter, until there is no room for more.
    void AutoSelect();
    /// Removes a piece of armor from the list of armor to dissolve. The piece is the one whose details are shown.
    void RemoveSelection();
    /// Dissolves all chosen armor. The player gets materials for it.
    void DissolveAll();

private:
    Ptr<EarlierBagView> _dissolveBag, _finishBag;
    /// The floating list from which the player chooses armor to dissolve. It contains an EarlierBagView.
    Ptr<FloatingView> _selectWareLayout;
    Ptr<FloatingView> _dissolveFilterLayout; ///< The floating panel that contains the DissolveFilterView.
    Ptr<FloatingView> _finishDialog;
    Ptr<EarlierWarePropertyView> _warePropertyView, _finishWarePropertyView;
    Ptr<Node> _removeSelectionButtonLayout;
    Ptr<Button> _removeSelectionButton, _selectDoneButton, _dissolveButton, _autoSelectButton;
    Ptr<Button> _dissolveFilterButton, _dissolveFilterBackButton;
    Ptr<EarlierBagView> selectWareBag;
    AnnotationCreater _nothingFitsAnnotation;

    void BindButtons();
    void OpenSelectDissolveWareView(WareSlot* slot);
    void CloseSelectDissolveWareView();
    void OpenSelectFilterView();
    void CloseSelectFilterView();
    void SelectDissolveWare(WareSlot* slot);
    void ChangeSelectionLock();
    /// Adds a ware to the chosen armor. Does nothing if the ware can't be dissolved, or if there is no room for more.
    void Take(Ware* ware);
    /// Highlights those pieces in the list that the player has chosen for dissolving.
    void MarkChosen();
};

} // namespace Zorvan::Game::Earlier
