#pragma once

#include <vector>

#include "framework/widgets/SelectableWidgetStyle.h"
#include "framework/widgets/TabView.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class Animator;
class AnyLabel;
class Button;
class OverrideController;
} // namespace Zorvan

namespace Zorvan::Game {

class FHeroPawnProbeContext;
class FProbe;
class HeroCultivationLeaf;
class HeroPawnChunk;
class ReplaceWareConfirmDialog;
class RoleCultivateView;
class RoleCultivateWindow;
class RoleEquipWareView;
class RoleSkillWareView;
class RoleStateView;

/// The button of one hero class; it is marked while that class is looked at, and again while it is the one played.
class SelectRoleButton : public Runtime::ImageSelectableWidgetStyle {
    ZORVAN_CLASS(SelectRoleButton, Runtime::ImageSelectableWidgetStyle)
public:
    void Init(RoleCultivateWindow* window);
    /// Redraws.
    void SetHeroClass(HeroPawnChunk* value);
    void RefreshRoot();
    void RefreshRootSelection();
    /// What a click does.
    virtual void SelectRole() { SelectHeroClass(); }
    void SelectHeroClass();

protected:
    Ptr<Image> _headPicture;
    Ptr<AnyLabel> _roleTitle;
    Ptr<Node> _selectedIcon;

    Ptr<HeroPawnChunk> heroClassChunk;
    Ptr<RoleCultivateWindow> cultivateWindow;
};

/// The column of the hero classes.
class RoleSelectView : public Runtime::Widget {
    ZORVAN_CLASS(RoleSelectView, Runtime::Widget)
public:
    Ptr<RoleCultivateWindow> cultivateWindow;
    /// Makes the buttons anew.
    void Show();
    void RefreshRoot();

protected:
    Ptr<SelectRoleButton> _buttonSource;
    std::vector<Ptr<SelectRoleButton>> buttonList;

    void ClearButtons();
    SelectRoleButton& AddButton();
};

/// The living picture of the selected hero and the four pages about him.
class RoleView : public Runtime::TabView {
    ZORVAN_CLASS(RoleView, Runtime::TabView)
public:
    void Construct() override;
    void OnStart() override { ActiveWithoutEvent(0); }
    void OnFrame() override;
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }

    Ptr<RoleCultivateWindow> _cultivateWindow;
    RoleStateView* GetStateView() const { return _stateView; }
    RoleEquipWareView* GetEquipView() const { return _equipView; }
    RoleSkillWareView* GetSkillView() const { return _skillView; }
    ReplaceWareConfirmDialog* GetReplaceWareConfirmDialog() const { return _replaceWareConfirmDialog; }

protected:
    /// Its animator plays the hero's idle clip in place of "Effect".
    Ptr<Image> _roleImage;
    Vec2 _roleImageSize = Vec2(100);
    Ptr<RoleStateView> _stateView;
    Ptr<RoleCultivateView> _cultivateView;
    Ptr<RoleEquipWareView> _equipView;
    Ptr<RoleSkillWareView> _skillView;
    Ptr<ReplaceWareConfirmDialog> _replaceWareConfirmDialog;

    Ptr<Animator> roleImageAnimator;
    Ptr<OverrideController> animatorOverrider;

    /// The figure is the template of the hero as it walks the hall, whose colours the picture takes.
    void ShowPicture(const Node& figure, AnimationClip* idle, float heightScale);
    void RefreshPages();
};

/// The hero screen. One class is selected, which is the one looked at, and one is active, which is the one played.
class RoleCultivateWindow : public AnimateWindow {
    ZORVAN_CLASS(RoleCultivateWindow, AnimateWindow)
public:
    RoleCultivateWindow();
    ~RoleCultivateWindow() override;

    void Construct() override;
    void Init(FProbe* probe);
    /// With the active class selected.
    void Open() override;
    void Close() override;
    /// Lists the classes and resets the filter of the armor.
    void OpenRoot();

    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void RefreshHeroClass();
    /// Both make the selected class the active one, and the avatar one of it; the first is the button's.
    void SelectRoleRoot();
    virtual void ActivateHeroClass();
    void OnTabChangedRoot();

    HeroPawnChunk* GetSelectedHeroClass() const;
    void SetSelectedHeroClass(HeroPawnChunk* value);
    /// Names the selected class to the items that are put on it.
    FHeroPawnProbeContext* GetSelectedHeroClassContext() const;
    HeroCultivationLeaf& GetSelectedCultivation() const;
    bool IsSelectedHeroActive() const;

protected:
    Ptr<RoleView> _roleView;
    Ptr<RoleSelectView> _roleSelectView;
    Ptr<Button> _roleSelectButton;
    Ptr<AnyLabel> _roleSelectButtonText, _roleSelectedHintText;
    /// Holds the hero's picture, which makes room for the weapon page.
    Ptr<Node> _roleImageLayout;
    Ptr<Image> _roleClassImage;

    Ref<FHeroPawnProbeContext> selectedHeroClassProbeContext;

    /// Offers to play the hero that is looked at, unless that one is played already.
    void ShowIsPlayed(bool isPlayed);
};

} // namespace Zorvan::Game
