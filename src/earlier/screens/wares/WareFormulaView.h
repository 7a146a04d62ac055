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

/// A tile in the window of a workshop. Shows a recipe, or a set of armor whose pieces can be made.
class WareFormulaSlot : public Widget {
    ZORVAN_CLASS(WareFormulaSlot, Widget)
public:
    // At most one of the next two fields is set. Each setter clears the other and redraws the tile.
    Ptr<WareFormula> formula;
    Ptr<SuiteSource> suiteSource;

    void SetFormula(WareFormula* value);
    void SetSuiteSource(SuiteSource* value);
    /// Highlights the tile, or ends the highlight if `value` is false. Does nothing if there is no
    /// SelectableWidgetStyle on this node.
    void SetSelected(bool value);
    void Refresh() override;

private:
    Ptr<AnyLabel> _title;
    Ptr<Image> _icon;
};

/// Holds a recipe, but shows nothing. No code uses this class.
class WareFormulaDescriptionSlot : public Widget {
    ZORVAN_CLASS(WareFormulaDescriptionSlot, Widget)
public:
    Ptr<WareFormula> formula;
};

/// Lists everything that a workshop can make. First come the recipes of single wares, and then the sets of armor.
class WareFormulaView : public Widget {
    ZORVAN_CLASS(WareFormulaView, Widget)
public:
    std::vector<Ptr<WareFormulaSlot>> formulaSlots;

    /// Replaces all tiles by those for the given workshop. Afterwards, the tile at the same position as before is
    /// selected.
    void Show(const WareProducer& producer);
    /// Removes all tiles.
    void Cancel();
    /// Returns the selected tile. Returns null if there are no tiles.
    WareFormulaSlot* GetCurrentSlot() const;
    void SetCurrentSlot(WareFormulaSlot* slot);
    void Refresh() override;

private:
    Ptr<WareFormulaSlot> _slotSource;
    std::size_t selectionIndex = 0;

    WareFormulaSlot& AddSlot();
};

} // namespace Zorvan::Game::Earlier
