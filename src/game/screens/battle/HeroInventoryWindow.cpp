/*
 * Shows the hero's equipment while the game is paused. RefreshInventory hands items to the slots,
 * each slot keeps a descriptor and the stream that it fills, and a click sends that stream to the
 * description panel. The window around it plays the opening and closing motions. Open pauses the
 * game at once, but only CloseFinished resumes it, so the pause lasts through the closing motion.
 */
#include "game/screens/battle/HeroInventoryWindow.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/animation/AnimationExtension.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/ItemChunk.h"
#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/screens/battle/ItemDescriptionPanel.h"
#include "game/shell/GameLayer.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SkillSlot) {
    ZORVAN_REQUIRED(_icon);
    ZORVAN_OPTIONAL(_iconBackground, _selectionBorder, _qualityBackgroundDefinition);
}
ZORVAN_DESCRIBE(ItemView) { ZORVAN_REQUIRED(_bag); }
ZORVAN_DESCRIBE(HeroInventoryPanel) {
    ZORVAN_REQUIRED(_roleSlot, _weaponSlot, _mainSlot, _subSlot, _dashSlot, _magicSlot, _skillView, _equipView,
                    _skillButton, _equipButton, _scrollAnimator);
    ZORVAN_OPTIONAL(_flipScrollSound);
}
ZORVAN_DESCRIBE(HeroInventoryWindow) {
    ZORVAN_REQUIRED(_inventoryPanel, _itemDescriptionPanel, _effectAnimator, _effectNotify);
}

// Returns null for an empty slot and for a descriptor whose item is of another type.
HeroItemChunk* SkillSlot::GetItemChunk() const {
    return descriptorLeaf ? Cast<HeroItemChunk>(descriptorLeaf->GetItem()) : nullptr;
}

HeroPawnChunk* SkillSlot::GetPawnChunk() const {
    return descriptorLeaf ? Cast<HeroPawnChunk>(descriptorLeaf->GetPawn()) : nullptr;
}

void SkillSlot::SetItemChunk(CommonItemChunk* value) {
    // The slot must have received its panel through InitRoot before it is given an item, because
    // the context is read from there.
    FProbe* context = inventoryPanel->describeContext;
    // Set before SetDescriptor, which redraws the slot at once and needs both parts. A null or
    // dead item clears both, and the slot becomes empty.
    serializerHandle = IsLive(value) ? value->GetDescribeSerializer(context) : nullptr;
    SetDescriptor(IsLive(value) ? value->GetDescriptor(context) : nullptr);
}

void SkillSlot::SetPawnChunk(HeroPawnChunk* value) {
    FProbe* context = inventoryPanel->describeContext;
    // If the stream is of another type, the cast gives null and RefreshRoot treats the slot as
    // empty.
    serializerHandle = IsLive(value) ? Cast<CommonSkillWidgetStream>(value->GetDescribeSerializer(context)) : nullptr;
    SetDescriptor(IsLive(value) ? value->GetDescriptor(context) : nullptr);
}

void SkillSlot::SetDescriptor(CommonSkillDescriptorLeaf* value) {
    descriptorLeaf = value;
    RefreshRoot();
}

void SkillSlot::RefreshRoot() {
    if (!descriptorLeaf || !serializerHandle) return Widgets::Hide(_icon, _iconBackground);
    // Fills the stream first, since the icon and the quality are read from it below.
    descriptorLeaf->Describe(serializerHandle);
    Widgets::ShowItemIcon(serializerHandle->GetIcon(), false, _icon, nullptr, nullptr);
    if (_qualityBackgroundDefinition)
        Widgets::ShowSprite(_iconBackground, _qualityBackgroundDefinition->GetSprite(serializerHandle->GetQuality()));
}

void SkillSlot::SetSelected(bool value) {
    selectedState = value;
    RefreshSelection();
}

void SkillSlot::RefreshSelection() { Widgets::SetShown(_selectionBorder, selectedState); }

void ItemView::Init(HeroInventoryPanel* inventory) {
    inventoryPanel = inventory;
    // Appends to slotList, so Init must run only once for each view. The order found here decides
    // which slot gets which item.
    for (SkillSlot* slot : _bag->GetAllBelow<SkillSlot>()) {
        inventory->AddClickEvent(slot);
        slotList.push_back(slot);
    }
}

void ItemView::SetItemChunks(std::vector<Ptr<CommonItemChunk>> value) {
    itemChunkList = std::move(value);
    RefreshRoot();
}

void ItemView::RefreshRoot() {
    auto slot = slotList.begin();
    // The slot advances only when an item is used, so skipped items leave no gaps. With items A,
    // null, B and four slots, A and B take the first two. Items beyond the last slot are not
    // shown.
    for (CommonItemChunk* item : itemChunkList)
        if (item && item->IsDescribable() && slot != slotList.end()) (*slot++)->SetItemChunk(item);
    // Empties the remaining slots, which may still show items from a longer list.
    for (; slot != slotList.end(); ++slot) (*slot)->SetItemChunk(nullptr);
}

HeroInventoryPanel::HeroInventoryPanel() : describeContext(MakeRef<FHeroItemDescribeProbeContext>()) {}
HeroInventoryPanel::~HeroInventoryPanel() = default;

void HeroInventoryPanel::Construct() {
    Widget::Construct();
    _skillButton->onClick.AddListener(this, &HeroInventoryPanel::ShowSkill);
    _equipButton->onClick.AddListener(this, &HeroInventoryPanel::ShowEquip);
    for (SkillSlot* slot : {_roleSlot, _weaponSlot, _mainSlot, _subSlot, _dashSlot, _magicSlot}) AddClickEvent(slot);
    _skillView->Init(this);
    _equipView->Init(this);
    _scrollAnimator->SetEnabled(false);
}

void HeroInventoryPanel::AddClickEvent(SkillSlot* slot) {
    slot->InitRoot(this);
    // A slot without a button still belongs to the panel, but it cannot be clicked.
    if (auto* button = slot->Get<Button>())
        button->onClick.AddListener([this, slot] {
            SelectSlot(slot);
            Widgets::PlayClick();
        });
}

void HeroInventoryPanel::OnEnable() {
    // Shows the right page at once, because the panel may have been closed while the page was changing.
    _scrollAnimator->Play(ScreenAnimation::effect, isShowingSkill ? 0 : 1);
    // Reads the inventory anew each time the panel is enabled, so changes made while it was closed
    // appear.
    RefreshInventory();
}

void HeroInventoryPanel::OnDisable() {
    if (_scrollAnimator) _scrollAnimator->SetEnabled(false);
    ResetView();
}

void HeroInventoryPanel::RefreshInventory() {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    HeroBranch* hero = HeroBranch::Get();
    // Without an inventory or a hero, the slots keep what they showed before.
    if (!inventory || !hero) return;
    using enum EHeroItemGroupType;
    _mainSlot->SetItemChunk(inventory->GetMainItem(Main));
    _subSlot->SetItemChunk(inventory->GetMainItem(Sub));
    _dashSlot->SetItemChunk(inventory->GetMainItem(Dash));
    _magicSlot->SetItemChunk(inventory->GetMainItem(Magic));
    _skillView->SetItemChunks(inventory->wandBagLeaf->itemList);
    _equipView->SetItemChunks(inventory->equipBagLeaf->itemList);
    const HeroCultivationLeaf* cultivation = HeroCultivationLeaf::Get(hero);
    // The weapon comes from the hero's cultivation data, unlike the four slots above. Without that
    // data, the slot is emptied.
    _weaponSlot->SetItemChunk(cultivation ? cultivation->equipInventoryLeaf->weaponItemChunk.Get() : nullptr);
    // The hero's summary also shows the description of the item in the group Plant. The summary does not explain
    // keywords, so they are not underlined.
    const Ref<FHeroItemDescribeProbeContext> plain = MakeRef<FHeroItemDescribeProbeContext>();
    // Changed on a separate context, so that the shared describeContext keeps its own setting for
    // the other slots.
    plain->showUnderline = false;
    if (CommonItemChunk* plant = inventory->GetMainItem(Plant)) plant->Describe(plain);
    _roleSlot->SetPawnChunk(hero->GetHeroPawn());
    // Makes the hero's summary the first description. It must follow SetPawnChunk, which creates
    // the stream that is passed here.
    itemDescriptionPanel->SetSerializer(_roleSlot->GetSerializer());
}

void HeroInventoryPanel::SelectSlot(SkillSlot* slot) {
    // A click on the selected slot or on an empty one changes nothing. Passing null is different:
    // it removes the mark from the current slot and leaves none selected.
    if (currentSlot == slot || (slot && slot->IsEmpty())) return;
    if (currentSlot) currentSlot->SetSelected(false);
    currentSlot = slot;
    if (!slot) return;
    slot->SetSelected(true);
    DescribeSlot(*slot);
}

void HeroInventoryPanel::DescribeSlot(SkillSlot& slot) { itemDescriptionPanel->SetSerializer(slot.GetSerializer()); }

void HeroInventoryPanel::TurnPage(bool toSkill) {
    // Ignores requests while the scroll is moving, so the flag and the animation cannot drift
    // apart through quick clicks.
    if (isShowingSkill == toSkill || AnimationExtension::IsPlaying(*_scrollAnimator)) return;
    // Set when the turn begins, so OnEnable can jump to the intended page if the panel was closed
    // halfway. The skill page is position 0 and the equipment page is 1, which is why going to
    // skills plays backward.
    isShowingSkill = toSkill;
    if (toSkill)
        ScreenAnimation::PlayBackward(*_scrollAnimator);
    else
        ScreenAnimation::PlayForward(*_scrollAnimator);
    PlayFlipSound();
}

void HeroInventoryPanel::PlayFlipSound() { Widgets::PlaySound(_flipScrollSound); }

void HeroInventoryPanel::SetInteractable(bool value) {
    _skillButton->isInteractable = value;
    _equipButton->isInteractable = value;
}

void HeroInventoryWindow::Construct() {
    Window::Construct();
    _itemDescriptionPanel->Construct();
    _inventoryPanel->Construct();
    // RefreshInventory and DescribeSlot use this pointer without a check, so it must be set before
    // either of them runs.
    _inventoryPanel->itemDescriptionPanel = _itemDescriptionPanel;
    _effectNotify->actionInt.AddListener(this, &HeroInventoryWindow::OnPanelMoveEnd);
    _effectAnimator->SetEnabled(false);
}

void HeroInventoryWindow::Open() {
    Window::Open();
    // Locks the page buttons until OpenFinished, so that no page turns while the window is still
    // moving in.
    _inventoryPanel->SetInteractable(false);
    motion.Open(*_effectAnimator);
    ShowBattleWidgets(false);
    GameSystem::Get()->Pause(this);
}

void HeroInventoryWindow::Close() {
    // Ignores the request during the opening and the closing motion, so a second click cannot
    // restart the closing.
    if (AnimationExtension::IsPlaying(*_effectAnimator)) return;
    // Only starts the motion. Window::Close follows in CloseFinished, because the window has to
    // stay open while it moves out.
    motion.Close(*_effectAnimator);
    Widgets::PlayClick();
    ShowBattleWidgets(true);
}

void HeroInventoryWindow::ShowBattleWidgets(bool value) {
    BattleWindow* battle = GameLayer::Get().FindBattleWindow();
    if (!battle) return;
    // Does not show the widgets if an offer has been opened behind the inventory. The offer shows them when it ends.
    const DungeonHUDLeaf* hud = DungeonHUDLeaf::Get();
    const DropItemWindow* offer = hud ? hud->GetCanvas()->dropItemWindow.Get() : nullptr;
    // Only the widgets depend on the offer; the button group follows the inventory in both cases.
    if (!offer || !offer->IsOffering()) battle->ShowWidgets(value);
    battle->ShowButtonGroup(value);
}

// Passes the window along, so that motion can call OpenFinished or CloseFinished for the pose that
// was reached.
void HeroInventoryWindow::OnPanelMoveEnd(int state) { motion.Report(state, *this); }

void HeroInventoryWindow::OpenFinished() { _inventoryPanel->SetInteractable(true); }

void HeroInventoryWindow::CloseFinished() {
    motion.Stop(*_effectAnimator);
    Window::Close();
    // Passes the same object as Pause in Open, so that the two calls form a pair.
    GameSystem::Get()->Resume(this);
}

} // namespace Zorvan::Game
