#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "game/screens/battle/DropItemWindow.h"

namespace Zorvan::Game::Earlier {

class EarlierDropItemSlot;
class FinalSource;
class ItemGenerator;

/// Offers the content of a chest or a shop as cards. The cards show items or, at the end of a run, rewards. The hero
/// can't act until the window has closed.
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
    /// Opens the window and offers the given items to the player.
    void Open(const Items& items, Pickup* pickup);
    /// Opens the window and offers the given rewards to the player.
    void Open(const FinalSources& finals, Pickup* pickup);
    /// Replaces the cards in the open window by cards for the given items.
    void Show(const Items& items, Pickup* pickup) { ShowSlots(items, {}, pickup); }
    /// Replaces the cards in the open window by cards for the given rewards.
    void Show(const FinalSources& finals, Pickup* pickup) { ShowSlots({}, finals, pickup); }
    /// Replaces the cards in the window by new ones, one for each item or each reward. One of the two lists must be
    /// empty.
    void ShowSlots(Items items, FinalSources finals, Pickup* pickup);
    void RefreshSlots();
    /// Returns whether the player has selected one of the cards.
    bool HasSelection() const { return selectionIndex >= 0; }

    /// Called when the closing animation of a card ends. Tells the chest or shop whether the player has taken
    /// something.
    void Close() override;
    void Disappear() override;
    /// Closes the window. The player gets nothing.
    void Cancel();
    /// Gives the player the content of a reward, and shows what it was. The player pays wisdom for the reward.
    void PickFinialSource(FinalSource* finalSource);

    /// Shows or hides the button that replaces the offered cards. A shop always has this button. A chest only has it if
    /// the hero has the buff that allows a replacement.
    void RefreshReroll();
    /// Shows how many stones it costs to replace the offered cards.
    void SetCostRequire(int require);
    /// Replaces the offered cards by new ones. The hero pays stones for this.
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
