#pragma once

#include "earlier/Forward.h"
#include "framework/widgets/Widget.h"
#include "game/screens/Annotation.h"

namespace Zorvan {
class AudioClip;
class Button;
} // namespace Zorvan

namespace Zorvan::Game {
class PercentBar;
} // namespace Zorvan::Game

namespace Zorvan::Runtime {
class FloatingView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game::Earlier {

class EarlierBagView;
class EarlierWareDescriptionView;
class EarlierWarePropertyView;
class WareFormula;
class WareFormulaSlot;
class WareProducer;

/// The part of a workshop's window that shows a recipe and makes the ware. The player pays the materials with the click
/// that starts the production. When the production time is over, the view shows the new ware.
class WareProduceView : public Widget {
    ZORVAN_CLASS(WareProduceView, Widget)
public:
    void Init();
    /// Shows a recipe of the given workshop. Pass null to show no recipe.
    void Show(WareProducer& producer, WareFormula* formula);
    void Refresh() override;
    void OnFrame() override;
    /// Starts to make the ware of the shown recipe. If the player has too few materials, only shows a message.
    void StartProduce();

private:
    Ptr<WareFormulaSlot> _formulaSlot;
    Ptr<Node> _progressBarLayout; ///< The node that contains the PercentBar for the production time.
    Ptr<Button> _produceButton;
    Ptr<EarlierWareDescriptionView> _descriptionView;
    Ptr<EarlierBagView> _stuffBag, _finishBag;
    Ptr<FloatingView> _finishDialog;
    Ptr<EarlierWarePropertyView> _stuffWarePropertyView, _finishWarePropertyView;
    AnnotationCreater _insufficientStuffAnnotation;
    Ptr<AudioClip> _producingSound, _produceFinishedSound;
    Ptr<WareProducer> _producer;
    Ptr<PercentBar> _progressBar;
    bool isProducing = false;

    /// Called when the production time is over. Shows the new ware. `ware` is null if the ware no longer exists.
    void FinishProduce(Ware* ware);
};

} // namespace Zorvan::Game::Earlier
