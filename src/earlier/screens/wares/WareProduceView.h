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

/// The bench of a workshop: it shows a recipe with its materials, makes the ware and presents it. A ware is paid, made
/// and saved at once; the bench shows it when the production time is over.
class WareProduceView : public Widget {
    ZORVAN_CLASS(WareProduceView, Widget)
public:
    void Init();
    /// The recipe may be null.
    void Show(WareProducer& producer, WareFormula* formula);
    void Refresh() override;
    void OnFrame() override;
    /// Makes the ware of the recipe, or says that materials are lacking.
    void StartProduce();

private:
    Ptr<WareFormulaSlot> _formulaSlot;
    Ptr<Node> _progressBarLayout; ///< A PercentBar lies on it or below it.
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

    /// Pass null if the ware no longer exists.
    void FinishProduce(Ware* ware);
};

} // namespace Zorvan::Game::Earlier
