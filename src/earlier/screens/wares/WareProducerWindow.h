#pragma once

#include <array>

#include "earlier/Forward.h"
#include "earlier/screens/menus/CultivationTriggerWindow.h"
#include "earlier/wares/SuiteWare.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {
class TabView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game::Earlier {

class EquipWareDissolveView;
class EquipWareProducerWindow;
class WareFormula;
class WareFormulaSlot;
class WareFormulaView;
class WareProduceView;
class WareProducer;

/// The base of the windows of the forge and the cauldron. The player chooses a recipe there, and makes a ware.
class WareProducerWindow : public CultivationTriggerWindow {
    ZORVAN_CLASS(WareProducerWindow, CultivationTriggerWindow)
public:
    virtual void Init(HomeGameMode* gameMode);
    void Open() override;
    void SelectSlot(WareFormulaSlot* slot);
    /// Shows the selected recipe in the part of the window where the ware is made.
    void ShowProducerView();

protected:
    // Two parts of this window. If content leaves one of the fields empty, Init searches for the widget below this
    // window.
    Ptr<WareFormulaView> _formulaView;
    Ptr<WareProduceView> _produceView;

    Ptr<HomeGameMode> _gameMode;

    virtual WareProducer* GetProducer() const { return nullptr; }
    /// Returns the recipe that the given tile stands for, or null.
    virtual WareFormula* GetFormula(const WareFormulaSlot& slot) const;
};

/// A button in the forge window. Pressing it chooses which piece of a set of armor to make. A Button must be on the
/// same node.
class SuiteFormulaPartButton : public Widget {
    ZORVAN_CLASS(SuiteFormulaPartButton, Widget)
public:
    void Init(EquipWareProducerWindow& window);
    void Select();
    void Refresh() override;

private:
    Ptr<Sprite> _selectionSprite, _defaultSprite;
    SuiteGroupId _suiteGroupId = SuiteGroupId::head;
    Ptr<EquipWareProducerWindow> producerWindow;
};

/// The window of the forge. On its first tab the player makes armor, and on the second one the player dissolves armor.
class EquipWareProducerWindow : public WareProducerWindow {
    ZORVAN_CLASS(EquipWareProducerWindow, WareProducerWindow)
public:
    SuiteGroupId selectingSuiteGroupId = SuiteGroupId::head;

    void Init(HomeGameMode* gameMode) override;
    void OnStart() override;
    void Close() override;
    void SelectFormulaPart(SuiteGroupId groupId);
    /// Returns the recipe for one piece of the selected set of armor. Returns null if no set is selected.
    WareFormula* GetSuiteFormula(SuiteGroupId groupId) const;

protected:
    WareProducer* GetProducer() const override;
    WareFormula* GetFormula(const WareFormulaSlot& slot) const override;

private:
    Ptr<TabView> _mainTabView;
    Ptr<SuiteFormulaPartButton> _headButton, _bodyButton, _handButton, _footButton, _amuletButton;
    Ptr<EquipWareDissolveView> _dissolveView;

    std::array<SuiteFormulaPartButton*, 5> GetPartButtons() const;
};

/// The window of the cauldron, where the player makes elixirs.
class ElixirWareProducerWindow : public WareProducerWindow {
    ZORVAN_CLASS(ElixirWareProducerWindow, WareProducerWindow)
protected:
    WareProducer* GetProducer() const override;
};

} // namespace Zorvan::Game::Earlier
