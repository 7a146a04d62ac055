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

/// Opens at a workshop, with the recipes on one side and the bench on the other.
class WareProducerWindow : public CultivationTriggerWindow {
    ZORVAN_CLASS(WareProducerWindow, CultivationTriggerWindow)
public:
    virtual void Init(HomeGameMode* gameMode);
    void Open() override;
    void SelectSlot(WareFormulaSlot* slot);
    /// Lets the bench show the recipe that is chosen.
    void ShowProducerView();

protected:
    // The window looks below itself for those of these two that content does not name.
    Ptr<WareFormulaView> _formulaView;
    Ptr<WareProduceView> _produceView;

    Ptr<HomeGameMode> _gameMode;

    virtual WareProducer* GetProducer() const { return nullptr; }
    /// Returns the recipe that a tile stands for, or null.
    virtual WareFormula* GetFormula(const WareFormulaSlot& slot) const;
};

/// Chooses which piece of a set is made. It sits on the node of its button.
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

/// Opens at the forge. It makes the pieces of sets on its first tab, and dissolves them on its second.
class EquipWareProducerWindow : public WareProducerWindow {
    ZORVAN_CLASS(EquipWareProducerWindow, WareProducerWindow)
public:
    SuiteGroupId selectingSuiteGroupId = SuiteGroupId::head;

    void Init(HomeGameMode* gameMode) override;
    void OnStart() override;
    void Close() override;
    void SelectFormulaPart(SuiteGroupId groupId);
    /// Returns the recipe for that piece of the chosen set, or null when no set is chosen.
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

/// Opens at the cauldron, which makes elixirs.
class ElixirWareProducerWindow : public WareProducerWindow {
    ZORVAN_CLASS(ElixirWareProducerWindow, WareProducerWindow)
protected:
    WareProducer* GetProducer() const override;
};

} // namespace Zorvan::Game::Earlier
