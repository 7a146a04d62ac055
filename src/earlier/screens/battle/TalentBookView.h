#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game::Earlier {

class DescriptionView_Deprecate;
class InventoryWindow;
class Talent;
class TalentBook;
class TalentGroup;

/// Shows one talent. A border marks the talent while it is selected, and another border marks it while it is active.
class VesselSlot : public Widget {
    ZORVAN_CLASS(VesselSlot, Widget)
public:
    Talent* GetTalent() const { return _talent; }
    /// Sets the talent that the slot shows, and redraws the slot.
    void SetTalent(Talent* value);
    bool IsSelect() const { return _select; }
    void SetSelect(bool value);
    void SetActive(bool value);
    void Refresh() override;

private:
    Ptr<Image> selectionBorder, activeBorder, icon;
    Ptr<AnyLabel> title;
    Ptr<Talent> _talent;
    bool _select = false;
};

/// Shows one level of a talent book. The player pays stones for each level. When the level is fully paid, its button
/// activates the selected talent.
class VesselGroupSlot : public Widget {
    ZORVAN_CLASS(VesselGroupSlot, Widget)
public:
    /// Sets the group of talents that the slot shows, and redraws the slot.
    void SetTalentGroup(TalentGroup* value);
    void Refresh() override;
    /// Connects the buttons of this level. A click on a talent then shows the talent's description in the given view.
    void AddClickEvent(DescriptionView_Deprecate* view);
    /// Selects the talent with the given index in this level. Pass -1 to select none.
    void Select(int id);
    void SelectSlot(Talent* talent);
    /// Returns whether the level is fully paid, so that the player can activate a talent.
    bool CanActive() const;
    /// Called when the player clicks on the button of the level. If the level is fully paid, activates the selected
    /// talent. If not, pays stones into the book's current level.
    void ActiveOrLevelUp();

private:
    std::vector<Ptr<VesselSlot>> slots;
    Ptr<PercentBar> stoneBar;
    Ptr<Button> activeButton;
    Ptr<Node> activeIcon, chargeIcon, editBorder;
    /// The price of the next payment. stoneCost is shown if the hero has enough stones, and stoneLowCost if not.
    Ptr<AnyLabel> stoneCost, stoneLowCost;
    Ptr<TalentGroup> _talentGroup;
    Ptr<DescriptionView_Deprecate> descriptionView;

    /// Returns the InventoryWindow that contains this level. Returns null if the window isn't in talent mode.
    InventoryWindow* GetEditingWindow() const;
};

/// Shows the levels of a talent book, one below the other.
class TalentBookView : public Widget {
    ZORVAN_CLASS(TalentBookView, Widget)
public:
    Ptr<DescriptionView_Deprecate> descriptionView;

    TalentBook* GetTalentBook() const { return _talentBook; }
    /// Sets the talent book that the view shows, and redraws the view.
    void SetTalentBook(TalentBook* value);
    void Refresh() override;
    void ResetSelection();

private:
    Ptr<VesselGroupSlot> slotSource;
    Ptr<TalentBook> _talentBook;
};

} // namespace Zorvan::Game::Earlier
