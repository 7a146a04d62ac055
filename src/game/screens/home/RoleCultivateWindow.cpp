/*
 * Runs the hero screen around one shared value, the selected hero class, which the pages and the
 * list of buttons read from the window. A click on a list entry stores its class there and
 * refreshes the whole window. A separate button turns the selected class into the active one and
 * has the lord generated again. Construct connects the children to the window before anything is
 * drawn. Open sets the selection before it fills the list, because new buttons compare themselves
 * with it as soon as they get their class.
 */
#include "game/screens/home/RoleCultivateWindow.h"

#include "engine/animation/Animator.h"
#include "engine/animation/OverrideController.h"
#include "engine/core/Describe.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Texture.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/dungeon/directors/LordDirector.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/roles/RoleArgument.h"
#include "game/roles/RoleModel.h"
#include "game/roles/heroes/Career.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/roles/heroes/Lord.h"
#include "game/screens/Screens.h"
#include "game/screens/home/RoleCultivateView.h"
#include "game/screens/home/RoleStateView.h"
#include "game/screens/home/RoleWareView.h"
#include "game/screens/wares/WareConfirmDialog.h"
#include "game/shell/HomeGameMode.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SelectRoleButton) { ZORVAN_REQUIRED(_headPicture, _roleTitle, _selectedIcon); }
ZORVAN_DESCRIBE(RoleSelectView) { ZORVAN_REQUIRED(_buttonSource); }
ZORVAN_DESCRIBE(RoleView) {
    ZORVAN_REQUIRED(_roleImage, _stateView, _cultivateView, _equipView, _skillView, _replaceWareConfirmDialog);
    ZORVAN_OPTIONAL(_roleImageSize);
}
ZORVAN_DESCRIBE(RoleCultivateWindow) {
    ZORVAN_REQUIRED(_roleView, _roleSelectView, _roleSelectButton, _roleImageLayout, _roleClassImage);
    ZORVAN_OPTIONAL(_roleSelectButtonText, _roleSelectedHintText);
}

namespace {

/// `hero` is the node of a lord. Returns the material that colors the lord's figure, or null if there is no figure.
Material* FindHeroDye(const Node& hero) {
    // Animators without a sprite renderer are passed over, so the first one that has both decides
    // the material.
    for (const Animator* animator : hero.GetAllBelow<Animator>())
        if (const auto* figure = animator->Get<SpriteRenderer>()) return figure->GetSharedMaterial();
    return nullptr;
}

} // namespace

// Has to be called before SetHeroClass, whose refresh already asks the window for the selected
// class.
void SelectRoleButton::Init(RoleCultivateWindow* window) {
    cultivateWindow = window;
    Ptr(Get<Button>())->onClick.AddListener(this, &SelectRoleButton::SelectRole);
}

void SelectRoleButton::SetHeroClass(HeroPawnChunk* value) {
    heroClassChunk = value;
    RefreshRoot();
}

void SelectRoleButton::RefreshRoot() {
    const FHeroDescribeDefine& hero = *heroClassChunk->_heroSource->GetDescription();
    _roleTitle->SetText(hero._title.GetText());
    _headPicture->SetSprite(hero._mediumHeadPicture);
    RefreshRootSelection();
}

// The two marks are independent. If class A is active and the window shows class B, the icon is on
// A's button and the selected style on B's.
void SelectRoleButton::RefreshRootSelection() {
    _selectedIcon->SetActive(heroClassChunk == CultivateStateLeaf::Get()->GetActiveHeroClass());
    SetSelected(heroClassChunk == cultivateWindow->GetSelectedHeroClass());
}

// The selection is stored first, since the refresh reads it back from the window for the picture,
// the pages and the marks of all buttons.
void SelectRoleButton::SelectHeroClass() {
    cultivateWindow->SetSelectedHeroClass(heroClassChunk);
    cultivateWindow->RefreshRoot();
}

void RoleSelectView::Show() {
    ClearButtons();
    for (HeroPawnChunk* heroClass : HeroTableAsset::Get()->_heroes) AddButton().SetHeroClass(heroClass);
}

// The list has to be emptied together with the nodes. Otherwise RefreshRoot would still go through
// the destroyed buttons.
void RoleSelectView::ClearButtons() {
    Widgets::DestroyChildren(&GetNode());
    buttonList.clear();
}

SelectRoleButton& RoleSelectView::AddButton() {
    SelectRoleButton& button = Widgets::AddEntry(_buttonSource, &GetNode());
    button.Init(cultivateWindow);
    buttonList.push_back(&button);
    return button;
}

// Renews only the marks. Title and picture depend on the class alone, and a button gets its class
// when Show creates it.
void RoleSelectView::RefreshRoot() {
    for (const auto& button : buttonList) button->RefreshRootSelection();
}

// _cultivateWindow must be set before this call: the state page copies the pointer in its Init, so
// a window set later would not reach it.
void RoleView::Construct() {
    roleImageAnimator = _roleImage->Get<Animator>();
    animatorOverrider = &roleImageAnimator->AddOverride();
    _stateView->Init(this);
    _cultivateView->Init(this);
    _equipView->Init(this);
    _skillView->Init(this);
    _replaceWareConfirmDialog->Init();
}

void RoleView::RefreshRoot() {
    HeroSourceChunk& source = *_cultivateWindow->GetSelectedHeroClass()->_heroSource;
    const FHeroDescribeDefine& hero = *source.GetDescription();
    ShowPicture(Ptr(source._lordClass)->GetNode(), hero._imageIdle, hero._idleImageScale);
    RefreshPages();
}

// Only the height is scaled. With an image size of 100 by 100 and a scale of 1.2, the picture
// becomes 100 wide and 120 high.
void RoleView::ShowPicture(const Node& figure, AnimationClip* idle, float heightScale) {
    _roleImage->SetMaterial(FindHeroDye(figure));
    animatorOverrider->SetOverride("Effect", idle);
    _roleImage->GetUiRect().SetSize(_roleImageSize * Vec2(1, heightScale));
}

// Refreshes all four pages, whether they are visible or not, so that OnTabChangedRoot doesn't have
// to refresh the page that it reveals.
void RoleView::RefreshPages() {
    _stateView->Refresh();
    _cultivateView->Refresh();
    _equipView->Refresh();
    _skillView->Refresh();
}

// A frame can come before the window is connected or a class is selected, and then there is
// nothing to draw. A hero without a body argument plays his idle clip at speed 1. The progress is
// redrawn on each frame, so changes to it appear without an explicit refresh.
void RoleView::OnFrame() {
    const HeroPawnChunk* heroClass = _cultivateWindow ? _cultivateWindow->GetSelectedHeroClass() : nullptr;
    if (!heroClass) return;
    const auto* body = heroClass->_heroSource->GetBodyArgument();
    roleImageAnimator->SetFloat(ScreenAnimation::speed, body ? body->_idleSpeed : 1);
    _stateView->UpdateStateRoot();
}

// One context serves the window for its whole life. Selecting a class changes a field in it and
// doesn't replace the object, so code that holds the context sees the new class.
RoleCultivateWindow::RoleCultivateWindow() : selectedHeroClassProbeContext(MakeRef<FHeroPawnProbeContext>()) {}
RoleCultivateWindow::~RoleCultivateWindow() = default;

void RoleCultivateWindow::Construct() {
    AnimateWindow::Construct();
    _roleSelectButton->onClick.AddListener(this, &RoleCultivateWindow::SelectRoleRoot);
    _roleView->_cultivateWindow = this;
    _roleView->Construct();
    _roleView->onTabChanged.AddListener(this, &RoleCultivateWindow::OnTabChangedRoot);
    _roleSelectView->cultivateWindow = this;
}

void RoleCultivateWindow::Init(FProbe* probe) {
    _roleView->GetEquipView()->InitRoot(probe);
    _roleView->GetSkillView()->InitRoot(probe);
}

void RoleCultivateWindow::Open() {
    // Drops the selection of the last visit. It has to come before OpenRoot and RefreshRoot, which
    // both use the selected class.
    SetSelectedHeroClass(CultivateStateLeaf::Get()->GetActiveHeroClass());
    OpenRoot();
    RefreshRoot();
    AnimateWindow::Open();
}

void RoleCultivateWindow::OpenRoot() {
    _roleSelectView->Show();
    _roleView->GetEquipView()->OpenRoot();
}

void RoleCultivateWindow::Close() {
    Widgets::PlayClick();
    AnimateWindow::Close();
}

void RoleCultivateWindow::RefreshRoot() {
    RefreshHeroClass();
    _roleSelectView->RefreshRoot();
    ShowIsPlayed(IsSelectedHeroActive());
    _roleClassImage->SetSprite(GetSelectedHeroClass()->_heroSource->_career->_description._backgroundImage);
    // The home panel shows the active class, which may have just been changed by
    // ActivateHeroClass.
    RoleStatePanel::RefreshAtHome();
}

// The button itself stays in place for the active hero, but it can't be clicked, and the hint
// takes the place of its text.
void RoleCultivateWindow::ShowIsPlayed(bool isPlayed) {
    _roleSelectButton->isInteractable = !isPlayed;
    Widgets::SetShown(_roleSelectButtonText, !isPlayed);
    Widgets::SetShown(_roleSelectedHintText, isPlayed);
}

void RoleCultivateWindow::RefreshHeroClass() { _roleView->RefreshRoot(); }

void RoleCultivateWindow::SelectRoleRoot() {
    Widgets::PlayClick();
    ActivateHeroClass();
}

// Returns early for the active class, so that the lord isn't generated again without need.
// Otherwise the state is changed first and already names the new class while the lord is
// generated. The refresh comes last and moves the marks.
void RoleCultivateWindow::ActivateHeroClass() {
    if (IsSelectedHeroActive()) return;
    CultivateStateLeaf::Get()->SetActiveHeroClass(GetSelectedHeroClass());
    HomeGameModeBranch::Get()->GetLordDirector()->Generate();
    RefreshRoot();
}

// The picture makes room only for the skill page and comes back on the other three.
void RoleCultivateWindow::OnTabChangedRoot() {
    _roleImageLayout->SetActive(!_roleView->GetSkillView()->GetNode().IsActive());
    Widgets::PlayClick();
}

HeroPawnChunk* RoleCultivateWindow::GetSelectedHeroClass() const { return selectedHeroClassProbeContext->heroClass; }
void RoleCultivateWindow::SetSelectedHeroClass(HeroPawnChunk* value) {
    selectedHeroClassProbeContext->heroClass = value;
}
FHeroPawnProbeContext* RoleCultivateWindow::GetSelectedHeroClassContext() const {
    return selectedHeroClassProbeContext;
}

// Needs a selected class that has a cultivation, because a reference can't express that there is
// none.
HeroCultivationLeaf& RoleCultivateWindow::GetSelectedCultivation() const {
    return *Ptr(CultivateStateLeaf::Get()->GetCultivation(GetSelectedHeroClass()));
}

bool RoleCultivateWindow::IsSelectedHeroActive() const {
    return GetSelectedHeroClass() == CultivateStateLeaf::Get()->GetActiveHeroClass();
}

} // namespace Zorvan::Game
