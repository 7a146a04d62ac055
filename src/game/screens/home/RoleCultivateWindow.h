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

/// A button for a hero class in the hero screen. It shows whether the screen displays this class at present, and
/// whether the player has chosen it for the next run.
class SelectRoleButton : public Runtime::ImageSelectableWidgetStyle {
    ZORVAN_CLASS(SelectRoleButton, Runtime::ImageSelectableWidgetStyle)
public:
    void Init(RoleCultivateWindow* window);
    /// Sets the hero class that the button selects, and refreshes the button.
    void SetHeroClass(HeroPawnChunk* value);
    void RefreshRoot();
    void RefreshRootSelection();
    /// Called when the button is clicked.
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
    /// Creates a button for each hero class. Removes the old buttons first.
    void Show();
    void RefreshRoot();

protected:
    Ptr<SelectRoleButton> _buttonSource;
    std::vector<Ptr<SelectRoleButton>> buttonList;

    void ClearButtons();
    SelectRoleButton& AddButton();
};

/// Shows an animated picture of the selected hero, and four pages about this hero.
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
    /// The picture of the selected hero. Its StateController has a clip "Effect", which is replaced by the hero's idle
    /// clip.
    Ptr<Image> _roleImage;
    Vec2 _roleImageSize = Vec2(100);
    Ptr<RoleStateView> _stateView;
    Ptr<RoleCultivateView> _cultivateView;
    Ptr<RoleEquipWareView> _equipView;
    Ptr<RoleSkillWareView> _skillView;
    Ptr<ReplaceWareConfirmDialog> _replaceWareConfirmDialog;

    Ptr<Animator> roleImageAnimator;
    Ptr<OverrideController> animatorOverrider;

    /// Shows a hero's idle clip in the colors of his lord. `figure` is the template of this lord.
    void ShowPicture(const Node& figure, AnimationClip* idle, float heightScale);
    void RefreshPages();
};

/// The hero screen, where the player improves and equips heroes. The selected class is the class that the window shows.
/// The active class is the class that the player plays.
class RoleCultivateWindow : public AnimateWindow {
    ZORVAN_CLASS(RoleCultivateWindow, AnimateWindow)
public:
    RoleCultivateWindow();
    ~RoleCultivateWindow() override;

    void Construct() override;
    void Init(FProbe* probe);
    /// Opens the window with the active class selected.
    void Open() override;
    void Close() override;
    /// Lists the hero classes and resets the filter of the armor.
    void OpenRoot();

    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void RefreshHeroClass();
    /// Called when the player confirms the selected class with a button. Makes this class the active class.
    void SelectRoleRoot();
    /// Makes the selected class the active class, and replaces the lord by the lord of this class.
    virtual void ActivateHeroClass();
    void OnTabChangedRoot();

    HeroPawnChunk* GetSelectedHeroClass() const;
    void SetSelectedHeroClass(HeroPawnChunk* value);
    /// Returns the context to pass to Mount, so that the selected hero class gets the item.
    FHeroPawnProbeContext* GetSelectedHeroClassContext() const;
    HeroCultivationLeaf& GetSelectedCultivation() const;
    bool IsSelectedHeroActive() const;

protected:
    Ptr<RoleView> _roleView;
    Ptr<RoleSelectView> _roleSelectView;
    Ptr<Button> _roleSelectButton;
    Ptr<AnyLabel> _roleSelectButtonText, _roleSelectedHintText;
    Ptr<Node> _roleImageLayout; ///< Hidden while the page from GetSkillView is open.
    Ptr<Image> _roleClassImage;

    Ref<FHeroPawnProbeContext> selectedHeroClassProbeContext;

    /// Shows that the selected hero is the active hero, or shows the button that makes the selected hero active.
    void ShowIsPlayed(bool isPlayed);
};

} // namespace Zorvan::Game
