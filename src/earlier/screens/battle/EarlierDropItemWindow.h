#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "game/screens/battle/DropItemWindow.h"

namespace Zorvan::Game::Earlier {

class EarlierDropItemSlot;
class FinalSource;
class ItemGenerator;

/// Offers what a chest or a shop has: items, or the rewards at the end of a run. The item generator opens the window,
/// and the hero waits until it has closed.
class EarlierDropItemWindow : public DropItemWindow {
    ZORVAN_CLASS(EarlierDropItemWindow, DropItemWindow)
public:
    using Items = std::vector<Ptr<Item>>;
    using FinalSources = std::vector<Ptr<FinalSource>>;

    Ptr<Hero> hero;
    Ptr<ItemGenerator> itemGenerator;

    void Construct() override;
    void Init() { Construct(); }

    using DropItemWindow::Open;
    void Open(const Items& items, Pickup* pickup);
    void Open(const FinalSources& finals, Pickup* pickup);
    /// These replace the offer of the open window.
    void Show(const Items& items, Pickup* pickup) { ShowSlots(items, {}, pickup); }
    void Show(const FinalSources& finals, Pickup* pickup) { ShowSlots({}, finals, pickup); }
    /// Deals the cards of an offer. One of the two lists is empty.
    void ShowSlots(Items items, FinalSources finals, Pickup* pickup);
    void RefreshSlots();

    /// Tells the pickup whether something was taken. A card's closing clip calls it.
    void Close() override;
    void Disappear() override;
    void Cancel();
    /// Pays for a reward, and shows what it has brought.
    void PickFinialSource(FinalSource* finalSource);

    /// Offers a reroll in a shop, and elsewhere when the hero carries the buff for one.
    void RefreshReroll();
    void SetCostRequire(int require);
    void Reroll();

protected:
    void DescribeSelection() override;
    bool TakeSelection() override;
    bool IsSelectionTaken() const override;
    void SetHeroControllable(bool value) override;

private:
    Ptr<Node> _buyHighlight;
    Ptr<Buff> _rerollBuffSource;

    Items _items;
    FinalSources _finalSources;
    Ptr<Pickup> currentPickup;
    Ptr<Buff> rerollBuff;
    bool hasPickedFinal = false;

    bool IsShop() const;
    void Appear();
};

} // namespace Zorvan::Game::Earlier
