/*
 * Runs an offer of cards from its opening until its closing motion has ended. Show stores the
 * items, fills the slots and starts the opening motion. Clicks are passed to the card director,
 * which calls back into the window to change it. IsOffering, which follows the state of motion,
 * makes late clicks harmless once the window is closing. Disappear only starts the closing;
 * CloseFinished removes the slots and gives control back to the hero.
 */
#include "game/screens/battle/DropItemWindow.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/render/Font.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "framework/basics/CollectionExtention.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/dungeon/chests/ChestConsume.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/ChestCategory.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/FinalDropListView.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/DropItemSlot.h"
#include "game/screens/battle/ItemDescriptionPanel.h"
#include "game/shell/GameLayer.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(DropItemWindow) {
    ZORVAN_REQUIRED(_slotList, _slotSource, _descriptionPanel, _pickButton, _cancelButton, _rerollButton,
                    _rerollCostText, pickAnnotationButton, rerollAnnotationButton, _effectAnimator, _effectNotify,
                    _finalResultListView);
    ZORVAN_OPTIONAL(invalidStoneAnnotation, invalidWisdomAnnotation, rerollPriceWidgets, _pickHighlight, _buyButton,
                    _rerollCostTextInvalidFont, _finalResultLayout, _selectSound, _pickSound, shopWidgets,
                    chestWidgets);
}

namespace {

// Returns null when there is no card director, so callers need only one check before they use the
// result.
ChestRerollConsumeLeaf* FindReroll() {
    const CardDirectorLeaf* director = CardDirectorLeaf::Get();
    return director ? director->GetRerollConsume() : nullptr;
}

} // namespace

DropItemWindow::DropItemWindow() : describeProbeContext(MakeRef<FHeroItemDescribeProbeContext>()) {
    describeProbeContext->isLoot = true;
}

DropItemWindow::~DropItemWindow() = default;

void DropItemWindow::Construct() {
    Window::Construct();
    ConstructParts();
    _cancelButton->onClick.AddListener(this, &DropItemWindow::CancelRoot);
    _rerollButton->onClick.AddListener(this, &DropItemWindow::RerollRoot);
    invalidStoneAnnotation.Init(this);
    invalidWisdomAnnotation.Init(this);
    pickAnnotationButton->onClick.AddListener(this, &DropItemWindow::ShowPickAnnotation);
    rerollAnnotationButton->onClick.AddListener(this, &DropItemWindow::ShowRerollAnnotation);
}

void DropItemWindow::ConstructParts() {
    // This check only logs. The window normally closes when a card's clip calls End, so a clip
    // without that call would leave it open.
    if (!_slotSource->CanEnd())
        Log::Error(_slotSource->GetNode().name, ": the clips that close a card must end with {\"call\": \"End\"}");
    _descriptionPanel->Init();
    _pickButton->onClick.AddListener(this, &DropItemWindow::Pick);
    // Both buttons run the same Pick, because chestCategory already tells the director whether the
    // card comes from the shop.
    if (_buyButton) _buyButton->onClick.AddListener(this, &DropItemWindow::Pick);
    _effectNotify->actionInt.AddListener(this, &DropItemWindow::OnPanelMoveEnd);
    _effectAnimator->SetEnabled(false);
    Widgets::Hide(_rerollButton);
    // Must be read before the first ShowRerollPrice, which may replace the font of the label. This
    // copy is the way back to the normal look.
    rerollOriginCostTextFont = _rerollCostText->GetFont();
    _finalResultListView->Init(this);
}

void DropItemWindow::Show(const std::vector<Ptr<CommonItemChunk>>& itemChunks, EChestCategory chest, FProbe*) {
    itemChunkList = itemChunks;
    chestCategory = chest;
    Open();
    Widgets::Hide(_pickButton, _buyButton, rerollAnnotationButton);
    Widgets::DestroyChildren(_slotList);
    // Always makes slotCount slots, however many items arrive. With two items, the third slot gets
    // what the lookup returns for index 2.
    for (int index = 0; index < slotCount; ++index) {
        DropItemSlot& slot = AddSlot(index);
        slot.SetItemChunk(CollectionExtention::Get(itemChunkList, index));
        // Only the first slot is connected, so the reroll button is refreshed once for a row of
        // cards and not three times.
        if (index == 0) slot.OnAppear()->Native().Add({this, &DropItemWindow::RefreshRerollRoot});
    }
    const bool isShop = chest == EChestCategory::Shop;
    // Must follow the loop above, because it asks the filled slots whether the player can pay for
    // them. A chest passes false twice, so its cancel button depends on that answer alone. With no
    // slots, none_of is true and the button is shown.
    ShowWayOut(isShop, isShop);
    PlayOpenEffect();
    SetHeroControllable(false);
}

DropItemSlot& DropItemWindow::AddSlot(int index) {
    DropItemSlot& slot = Widgets::AddEntry(_slotSource, _slotList);
    slot.Init(this, index);
    return slot;
}

void DropItemWindow::ShowWayOut(bool isShop, bool mayCancel) {
    for (Node* widget : shopWidgets) Widgets::SetShown(widget, isShop);
    for (Node* widget : chestWidgets) Widgets::SetShown(widget, !isShop);
    // If the player cannot pay for any card, the cancel button is the only way to leave.
    Widgets::SetShown(_cancelButton, mayCancel || std::ranges::none_of(GetSlots(), &DropItemSlot::CanBePicked));
}

void DropItemWindow::SetHeroControllable(bool value) {
    if (const HeroBranch* hero = HeroBranch::Get()) hero->GetCommonRoleBehavior()->SetControllable(value);
}

void DropItemWindow::PlayOpenEffect() {
    // After a reroll or a purchase, the widgets of the battle window are already hidden. Sliding them out again would
    // make them visible for a moment.
    if (BattleWindow* battle = IsOffering() ? nullptr : GameLayer::Get().FindBattleWindow()) battle->ShowWidgets(false);
    // Comes after the IsOffering check above, which has to see the state from before this opening.
    motion.Open(*_effectAnimator);
}

void DropItemWindow::Disappear() {
    // Finds the taken card by its position among the slots. With selectionIndex 1, only the second
    // slot can be marked. With -1, no position matches, so no card is shown as taken.
    for (int index = 0; DropItemSlot * slot : GetSlots())
        slot->SetPicked(index++ == selectionIndex && IsSelectionTaken());
    Widgets::Hide(_rerollButton);
    motion.Close(*_effectAnimator);
    if (BattleWindow* battle = GameLayer::Get().FindBattleWindow()) battle->ShowWidgets(true);
}

// Reach is evaluated first, so motion is told about every reported state, even when slots remain
// and the window must stay.
void DropItemWindow::OnPanelMoveEnd(int state) {
    // Usually the window is closed when the clip of a card calls End. If there are no cards, it is closed here.
    if (motion.Reach(state) && state == WindowMotion::closedPose && GetSlots().empty()) CloseFinished();
}

void DropItemWindow::CloseFinished() {
    Widgets::DestroyChildren(_slotList);
    motion.Stop(*_effectAnimator);
    // Close does nothing in this class, so the window has to be hidden here directly.
    Widgets::Hide(this, _rerollButton);
    SetHeroControllable(true);
}

std::vector<DropItemSlot*> DropItemWindow::GetSlots() const { return _slotList->GetAllBelow<DropItemSlot>(); }

void DropItemWindow::ClearDescription() {
    _descriptionPanel->ResetView();
    Widgets::Hide(_pickButton, pickAnnotationButton);
}

void DropItemWindow::Select(int index) {
    if (!IsOffering()) return;
    // Visits all slots, so that the card selected before loses its mark. For index 1, three slots
    // receive false, true, false.
    for (int count = 0; DropItemSlot * slot : GetSlots()) slot->SetSelected(count++ == index);
    Widgets::PlaySound(_selectSound);
    selectionIndex = index;
    DescribeSelection();
}

void DropItemWindow::DescribeSelection() {
    const CommonItemChunk* item = CollectionExtention::Get(itemChunkList, selectionIndex);
    if (!IsLive(item)) return ClearDescription();
    _descriptionPanel->SetSerializer(item->GetDescribeSerializer(describeProbeContext));
    // Must follow SetSerializer, because ShowPickButton reads the price state from the stream that
    // the panel now holds.
    ShowPickButton();
}

// Leaves the buttons as they are if the panel holds no stream of a hero item. For an unsold card
// that is too expensive, the pick button stays visible but cannot be pressed, and the annotation
// button appears to explain why.
void DropItemWindow::ShowPickButton() {
    const auto* stream = Cast<HeroItemWidgetStream>(_descriptionPanel->GetSerializer());
    if (!stream) return;
    Widgets::SetShown(_pickButton, !stream->soldFlag);
    _pickButton->isInteractable = stream->canPick;
    Widgets::SetShown(_pickHighlight, stream->canPick);
    Widgets::SetShown(pickAnnotationButton, !stream->canPick);
}

void DropItemWindow::RefreshPrices() {
    if (!IsOffering() || _finalResultListView->GetNode().IsActive()) return;
    for (DropItemSlot* slot : GetSlots()) slot->RefreshRoot();
    // The pick button is hidden after ClearDescription and for a sold card, so in both cases there
    // is nothing to update.
    if (_pickButton->GetNode().IsActive()) ShowPickButton();
}

void DropItemWindow::Pick() {
    // The order of the conditions matters: TakeSelection acts on the offer, so it may run only
    // when an offer is active and a card is selected.
    if (IsOffering() && selectionIndex != -1 && TakeSelection()) Widgets::PlaySound(_pickSound);
}

bool DropItemWindow::TakeSelection() {
    CardDirectorLeaf::Get()->Pick(chestCategory, selectionIndex, nullptr);
    return true;
}

void DropItemWindow::ShowPicked(int index) {
    if (DropItemSlot* slot = CollectionExtention::Get(GetSlots(), index)) slot->SetPicked(true);
}

void DropItemWindow::CancelRoot() {
    if (!IsOffering()) return;
    Widgets::PlayClick();
    // Must be cleared before Disappear, which would otherwise show the last selected card as
    // taken.
    selectionIndex = -1;
    Disappear();
    Widgets::Hide(_cancelButton);
    CardDirectorLeaf::Get()->Cancel(nullptr);
}

void DropItemWindow::ShowPickAnnotation() {
    Widgets::PlayClick();
    const auto* stream = Cast<HeroItemWidgetStream>(_descriptionPanel->GetSerializer());
    // Without a stream, or with any cost type other than Wisdom, the stone annotation is shown.
    const bool costsWisdom = stream && stream->cardCostType == EPickCostType::Wisdom;
    (costsWisdom ? invalidWisdomAnnotation : invalidStoneAnnotation).Pop();
}

void DropItemWindow::RefreshRerollRoot(FProbe* probe) {
    // A null reroll hides the button. This also covers a slot that reports its appearance after
    // the window has begun to close.
    ChestRerollConsumeLeaf* reroll = IsOffering() ? FindReroll() : nullptr;
    const bool isOffered = reroll && reroll->HasJob();
    Widgets::SetShown(_rerollButton, isOffered);
    if (isOffered) SetRerollCostRoot(reroll, reroll->GetStonePrice(), probe);
}

void DropItemWindow::SetRerollCostRoot(ChestRerollConsumeLeaf* reroll, int price, FProbe* probe) {
    const bool canPay = reroll->CanPick(probe);
    ShowRerollPrice(price, canPay);
    Widgets::SetShown(rerollAnnotationButton, !canPay);
}

// A price of 0 hides the price widgets and leaves the label's text alone, but canPay still decides
// whether the button works. With price 30 and canPay false, the label shows 30 in the invalid font
// and the button is disabled.
void DropItemWindow::ShowRerollPrice(int price, bool canPay) {
    for (Node* widget : rerollPriceWidgets) Widgets::SetShown(widget, price > 0);
    if (price > 0) _rerollCostText->SetText(std::to_string(price));
    _rerollCostText->SetFont(canPay ? rerollOriginCostTextFont : _rerollCostTextInvalidFont);
    _rerollButton->isInteractable = canPay;
}

void DropItemWindow::RerollRoot() {
    ChestRerollConsumeLeaf* reroll = IsOffering() ? FindReroll() : nullptr;
    if (!reroll) return;
    Widgets::PlayClick();
    reroll->Pick(nullptr);
    // The description belongs to a card of the old row, so it must not stay beside the new one.
    ClearDescription();
    RefreshRerollRoot();
}

void DropItemWindow::ShowRerollAnnotation() {
    Widgets::PlayClick();
    invalidStoneAnnotation.Pop();
}

void DropItemWindow::ShowPreminum(const Describes& describes, FProbe* probe) {
    Widgets::SetShown(_finalResultLayout, true);
    Widgets::SetShown(_finalResultListView, true);
    _finalResultListView->Show(describes, probe);
    // Added on every call and removed again in PreminumClosed, so that one closing does not run
    // the handler several times.
    _finalResultListView->OnClose().AddListener(this, &DropItemWindow::PreminumClosed);
    Widgets::Hide(_pickButton, _cancelButton);
}

void DropItemWindow::OpenPreminum(const Describes& describes, FProbe* probe) {
    // Tells PreminumClosed that no card was picked, so it does not report Finished to the
    // director.
    selectionIndex = -1;
    Open();
    // With no slots left, no card clip can end the window, so OnPanelMoveEnd closes it instead.
    Widgets::DestroyChildren(_slotList);
    ShowPreminum(describes, probe);
    PlayOpenEffect();
}

void DropItemWindow::PreminumClosed() {
    if (selectionIndex != -1) CardDirectorLeaf::Get()->Finished(nullptr);
    _finalResultListView->OnClose().RemoveListener(this, &DropItemWindow::PreminumClosed);
}

} // namespace Zorvan::Game
