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

/// Shows some groups of the player's skills, each in a bag on a tab of its own.
class SkillInventoryViewBase : public Widget {
    ZORVAN_CLASS(SkillInventoryViewBase, Widget)
public:
    WareSlotEvent onSelectSlot; ///< It is raised when a tile of any of its bags is chosen.

    virtual void Init();
    void OnTabChanged();

    /// Sets the panel in which all its bags show the details of a ware.
    void SetPropertyView(EarlierWarePropertyView* value);
    SkillInventory* GetSkillInventory() const { return _skillInventory; }
    /// Sets the skills that the view shows, and redraws it.
    void SetSkillInventory(SkillInventory* value);

    void ApplyPropertyView();
    void ApplySelectEvent();

protected:
    virtual std::vector<EarlierBagView*> GetBags() const { return {}; }
    /// Shows one group in each bag, in the order of GetBags.
    void ShowGroups(const std::vector<const WareGroup*>& groups);

private:
    Ptr<TabView> _skillTab;
    Ptr<EarlierWarePropertyView> _warePropertyView;
    Ptr<SkillInventory> _skillInventory;

    void SelectSlot(WareSlot* slot) { onSelectSlot.Invoke(slot); }
};

/// Shows the main, second and passive skills of one class.
class ClassSkillInventoryView : public SkillInventoryViewBase {
    ZORVAN_CLASS(ClassSkillInventoryView, SkillInventoryViewBase)
public:
    Ptr<ClassSkillTree> skillTree;

    void Refresh() override;
    /// Returns whether the player has a bag and a role of that class.
    bool IsValid() const;

protected:
    std::vector<EarlierBagView*> GetBags() const override { return {_mainSkillView, _subSkillView, _passiveSkillView}; }

private:
    Ptr<EarlierBagView> _mainSkillView, _subSkillView, _passiveSkillView;

    ClassSkillInventoryBag* FindSkillBag() const;
};

/// Shows the skills that all classes share.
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
