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

/// Selects a hero class in the hero screen. It shows which class is selected, and which one is played.
class SelectRoleButton : public Runtime::ImageSelectableWidgetStyle {
    ZORVAN_CLASS(SelectRoleButton, Runtime::ImageSelectableWidgetStyle)
public:
    void Init(RoleCultivateWindow* window);
    /// Sets the hero class that the button selects, and redraws it.
    void SetHeroClass(HeroPawnChunk* value);
    void RefreshRoot();
    void RefreshRootSelection();
    /// Runs when the button is clicked.
    virtual void SelectRole() { SelectHeroClass(); }
    void SelectHeroClass();

protected:
    Ptr<Image> _headPicture;
    Ptr<AnyLabel> _roleTitle;
    Ptr<Node> _selectedIcon;

    Ptr<HeroPawnChunk> heroClassChunk;
    Ptr<RoleCultivateWindow> cultivateWindow;
};

/// Lists the hero classes.
class RoleSelectView : public Runtime::Widget {
    ZORVAN_CLASS(RoleSelectView, Runtime::Widget)
public:
    Ptr<RoleCultivateWindow> cultivateWindow;
    /// Replaces all buttons by new ones.
    void Show();
    void RefreshRoot();

protected:
    Ptr<SelectRoleButton> _buttonSource;
    std::vector<Ptr<SelectRoleButton>> buttonList;

    void ClearButtons();
    SelectRoleButton& AddButton();
};

/// Shows an animated picture of the selected hero, and four pages about him.
class RoleView : public Runtime::TabView {
    ZORVAN_CLASS(RoleView, Runtime::TabView)
public:
    Ptr<RoleCultivateWindow> _cultivateWindow;

    void Construct() override;
    void OnStart() override { ActiveWithoutEvent(0); }
    void OnFrame() override;
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }

    RoleStateView* GetStateView() const { return _stateView; }
    RoleEquipWareView* GetEquipView() const { return _equipView; }
    RoleSkillWareView* GetSkillView() const { return _skillView; }
    ReplaceWareConfirmDialog* GetReplaceWareConfirmDialog() const { return _replaceWareConfirmDialog; }

protected:
    Ptr<Image> _roleImage; ///< Its animator plays the hero's idle clip in place of "Effect".
    Vec2 _roleImageSize = Vec2(100);
    Ptr<RoleStateView> _stateView;
    Ptr<RoleCultivateView> _cultivateView;
    Ptr<RoleEquipWareView> _equipView;
    Ptr<RoleSkillWareView> _skillView;
    Ptr<ReplaceWareConfirmDialog> _replaceWareConfirmDialog;

    Ptr<Animator> roleImageAnimator;
    Ptr<OverrideController> animatorOverrider;

    /// Shows a clip of a hero. The figure is the template that walks the hall at home, and gives the picture its
    /// colors.
    void ShowPicture(const Node& figure, AnimationClip* idle, float heightScale);
    void RefreshPages();
};

/// Heroes grow and get their equipment in this window, the hero screen. The selected class is the one that the player
/// looks at, and the active class the one that he plays.
class RoleCultivateWindow : public AnimateWindow {
    ZORVAN_CLASS(RoleCultivateWindow, AnimateWindow)
public:
    RoleCultivateWindow();
    ~RoleCultivateWindow() override;

    void Construct() override;
    void Init(FProbe* probe);
    /// Selects the active class.
    void Open() override;
    void Close() override;
    /// Lists the hero classes and resets the filter of the armor.
    void OpenRoot();

    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void RefreshHeroClass();
    /// These make the selected class the active one, and give the avatar its figure. The button calls the first.
    void SelectRoleRoot();
    virtual void ActivateHeroClass();
    void OnTabChangedRoot();

    HeroPawnChunk* GetSelectedHeroClass() const;
    void SetSelectedHeroClass(HeroPawnChunk* value);
    /// Returns the probe that names the selected class to the items that it puts on.
    FHeroPawnProbeContext* GetSelectedHeroClassContext() const;
    HeroCultivationLeaf& GetSelectedCultivation() const;
    bool IsSelectedHeroActive() const;

protected:
    Ptr<RoleView> _roleView;
    Ptr<RoleSelectView> _roleSelectView;
    Ptr<Button> _roleSelectButton;
    Ptr<AnyLabel> _roleSelectButtonText, _roleSelectedHintText;
    Ptr<Node> _roleImageLayout; ///< Makes room for the page of the weapon.
    Ptr<Image> _roleClassImage;

    Ref<FHeroPawnProbeContext> selectedHeroClassProbeContext;

    /// Shows that the selected hero is the active one, or offers to make him that.
    void ShowIsPlayed(bool isPlayed);
};

} // namespace Zorvan::Game
