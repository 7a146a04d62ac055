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

/// Sets the potential below which armor is selected for dissolving.
class DissolveFilterView : public FloatingView {
    ZORVAN_CLASS(DissolveFilterView, FloatingView)
public:
    void Init();
    void OnEnable() override { Refresh(); }
    void Refresh() override;
    void OnSlider(float value);
    /// Lets all pieces pass up to the quality that the toggle stands for.
    void OnQualityToggle(Toggle* toggle);

private:
    std::vector<Ptr<Toggle>> _qualityToggles; ///< By quality, from normal upwards.
    Ptr<AnyLabel> _potentialText;
    Ptr<Slider> _potentialSlider;

    void SetBound(int potential);
};

/// Turns armor back into materials, on a page of the forge. What is worn or locked is never taken.
class EquipWareDissolveView : public Widget {
    ZORVAN_CLASS(EquipWareDissolveView, Widget)
public:
    void Init();
    void OnEnable() override;
    void OnDisable() override;

    /// Fills the row with the pieces that pass the inventory's filter.
    void AutoSelect();
    /// Takes the piece whose details are shown out of the row.
    void RemoveSelection();
    void DissolveAll();

private:
    Ptr<EarlierBagView> _dissolveBag, _finishBag;
    Ptr<FloatingView> _selectWareLayout;     ///< The list from which pieces are chosen; a bag lies below it.
    Ptr<FloatingView> _dissolveFilterLayout; ///< A DissolveFilterView lies on it or below it.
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
    /// Puts a piece into the row, if it may be dissolved and there is room.
    void Take(Ware* ware);
    void MarkChosen();
};

} // namespace Zorvan::Game::Earlier
