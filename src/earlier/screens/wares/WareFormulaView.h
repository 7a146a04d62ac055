#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Image;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class SuiteSource;
class WareFormula;
class WareProducer;

/// Stands for a recipe, or for a set whose pieces can be made.
class WareFormulaSlot : public Widget {
    ZORVAN_CLASS(WareFormulaSlot, Widget)
public:
    // At most one is set. Each setter drops the other, and redraws.
    Ptr<WareFormula> formula;
    Ptr<SuiteSource> suiteSource;

    void SetFormula(WareFormula* value);
    void SetSuiteSource(SuiteSource* value);
    /// Does nothing for a tile without a SelectableWidgetStyle.
    void SetSelected(bool value);
    void Refresh() override;

private:
    Ptr<AnyLabel> _title;
    Ptr<Image> _icon;
};

/// Holds a recipe for a description, and draws nothing.
class WareFormulaDescriptionSlot : public Widget {
    ZORVAN_CLASS(WareFormulaDescriptionSlot, Widget)
public:
    Ptr<WareFormula> formula;
};

/// Lists what a workshop offers: first its recipes, then its sets.
class WareFormulaView : public Widget {
    ZORVAN_CLASS(WareFormulaView, Widget)
public:
    std::vector<Ptr<WareFormulaSlot>> formulaSlots;

    /// Makes the tiles anew. The place of the current one is kept.
    void Show(const WareProducer& producer);
    void Cancel();
    /// Returns null when the list has no tile in that place.
    WareFormulaSlot* GetCurrentSlot() const;
    void SetCurrentSlot(WareFormulaSlot* slot);
    void Refresh() override;

private:
    Ptr<WareFormulaSlot> _slotSource;
    std::size_t selectionIndex = 0;

    WareFormulaSlot& AddSlot();
};

} // namespace Zorvan::Game::Earlier
