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

/// Shows one talent, with a border while it is selected and another while it is active.
class VesselSlot : public Widget {
    ZORVAN_CLASS(VesselSlot, Widget)
public:
    Talent* GetTalent() const { return _talent; }
    /// Sets the talent that the slot shows, and redraws it.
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

/// Shows one level of a talent book. Its button pays stones into the level until that is full, and then activates the
/// talent that is selected.
class VesselGroupSlot : public Widget {
    ZORVAN_CLASS(VesselGroupSlot, Widget)
public:
    /// Sets the group of talents that the slot shows, and redraws it.
    void SetTalentGroup(TalentGroup* value);
    void Refresh() override;
    /// Wires the buttons. A talent that is clicked is described in the given view.
    void AddClickEvent(DescriptionView_Deprecate* view);
    /// Pass -1 to select none.
    void Select(int id);
    void SelectSlot(Talent* talent);
    /// Returns whether the level is full.
    bool CanActive() const;
    void ActiveOrLevelUp();

private:
    std::vector<Ptr<VesselSlot>> slots;
    Ptr<PercentBar> stoneBar;
    Ptr<Button> activeButton;
    Ptr<Node> activeIcon, chargeIcon, editBorder;
    Ptr<AnyLabel> stoneCost, stoneLowCost; ///< The second stands in for the first while the hero cannot pay.
    Ptr<TalentGroup> _talentGroup;
    Ptr<DescriptionView_Deprecate> descriptionView;

    /// Returns the window around this level if it is in talent mode, or null.
    InventoryWindow* GetEditingWindow() const;
};

/// Shows the levels of a talent book, one below the other.
class TalentBookView : public Widget {
    ZORVAN_CLASS(TalentBookView, Widget)
public:
    Ptr<DescriptionView_Deprecate> descriptionView;

    TalentBook* GetTalentBook() const { return _talentBook; }
    /// Sets the book that the view shows, and redraws it.
    void SetTalentBook(TalentBook* value);
    void Refresh() override;
    void ResetSelection();

private:
    Ptr<VesselGroupSlot> slotSource;
    Ptr<TalentBook> _talentBook;
};

} // namespace Zorvan::Game::Earlier
