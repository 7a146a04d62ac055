#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/widgets/TabView.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

class ClassSkillInventoryBag;
class ClassSkillTree;
class EarlierBagView;
class EarlierWarePropertyView;
class SkillInventory;
class WareGroup;

/// The base of views that show some groups of the player's skills. Each group has its own tab with a bag of tiles.
class SkillInventoryViewBase : public Widget {
    ZORVAN_CLASS(SkillInventoryViewBase, Widget)
public:
    WareSlotEvent onSelectSlot; ///< Raised when the player selects a skill in any bag of this view.

    virtual void Init();
    void OnTabChanged();

    /// Sets the panel that shows the details of the selected skill.
    void SetPropertyView(EarlierWarePropertyView* value);
    SkillInventory* GetSkillInventory() const { return _skillInventory; }
    /// Sets the player's skills, and redraws the view.
    void SetSkillInventory(SkillInventory* value);

    void ApplyPropertyView();
    void ApplySelectEvent();

protected:
    virtual std::vector<EarlierBagView*> GetBags() const { return {}; }
    /// Shows each group in a bag of its own: the first group in the first bag that GetBags returns, and so on.
    void ShowGroups(const std::vector<const WareGroup*>& groups);

private:
    Ptr<TabView> _skillTab;
    Ptr<EarlierWarePropertyView> _warePropertyView;
    Ptr<SkillInventory> _skillInventory;

    void SelectSlot(WareSlot* slot) { onSelectSlot.Invoke(slot); }
};

/// Shows the main, second and passive skills that belong to one class of roles.
class ClassSkillInventoryView : public SkillInventoryViewBase {
    ZORVAN_CLASS(ClassSkillInventoryView, SkillInventoryViewBase)
public:
    Ptr<ClassSkillTree> skillTree;

    void Refresh() override;
    /// Returns whether the player has a role of this view's class, and skills for that class.
    bool IsValid() const;

protected:
    std::vector<EarlierBagView*> GetBags() const override { return {_mainSkillView, _subSkillView, _passiveSkillView}; }

private:
    Ptr<EarlierBagView> _mainSkillView, _subSkillView, _passiveSkillView;

    ClassSkillInventoryBag* FindSkillBag() const;
};

/// Shows the skills that roles of all classes can use.
class CommonSkillInventoryView : public SkillInventoryViewBase {
    ZORVAN_CLASS(CommonSkillInventoryView, SkillInventoryViewBase)
public:
    void Refresh() override;

protected:
    std::vector<EarlierBagView*> GetBags() const override {
        return {_equipSkillView, _amuletSkillView, _magicSkillView, _runeSkillView};
    }

private:
    Ptr<EarlierBagView> _equipSkillView, _amuletSkillView, _magicSkillView, _runeSkillView;
};

/// Shows the skills of the five elements.
class ElementSkillInventoryView : public SkillInventoryViewBase {
    ZORVAN_CLASS(ElementSkillInventoryView, SkillInventoryViewBase)
public:
    void Refresh() override;

protected:
    std::vector<EarlierBagView*> GetBags() const override {
        return {_metalView, _woodView, _waterView, _fireView, _earthView};
    }

private:
    Ptr<EarlierBagView> _metalView, _woodView, _waterView, _fireView, _earthView;
};

} // namespace Zorvan::Game::Earlier
