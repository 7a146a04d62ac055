/*
 * Implements a card of an offer and the icon that flies away when the card is taken. SetItemChunk
 * gets a descriptor and a stream from the item, and RefreshRoot lets the descriptor fill the
 * stream and then copies its values to the widgets. The choice goes to the animator as integers,
 * and the events of its clips call back into the card, which informs its window. Init must come
 * first, because the card reaches the window for the description context, selection and closing.
 */
#include "game/screens/battle/DropItemSlot.h"

#include <algorithm>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/StateController.h"
#include "engine/core/Describe.h"
#include "engine/render/Font.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/basics/NumberExtention.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/items/ItemChunk.h"
#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/shell/GameLayer.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(DropItemSlot) {
    ZORVAN_REQUIRED(_button, _icon, _weaponIcon, _title, _pickCostText, _appearAnimator);
    ZORVAN_OPTIONAL(_iconBackgroundBack, _iconBackgroundFront, _qualityBackgroundDefinitionBack,
                    _qualityBackgroundDefinitionFront, soldMark, _iconBorder, _weaponTitle, _pickCostLayout,
                    _stoneIconLayout, _wisdomIconLayout, _dualIconLayout, _pickCostTextInvalidFont);
    ZORVAN_METHODS(NotifyAppeared, Finish, End);
}
ZORVAN_DESCRIBE(PickItemSlot) {
    ZORVAN_OPTIONAL(largeIcon, _icon, _progress);
    ZORVAN_METHODS(Finish, End);
}

namespace {

/// Follows up to `steps` transitions from the state `target`. Returns true if the clip of `target` or of a state on the
/// way calls End.
bool LeadsToEnd(const AnimatorController& controller, const AnimatorLayer& layer, int target, int steps = 4) {
    const AnimatorState& state = layer.states.at(static_cast<std::size_t>(target));
    if (const AnimationClip* clip = controller.GetClip(state.clipPlace))
        if (std::ranges::count(clip->GetEvents(), "End", &AnimationEvent::method) > 0) return true;
    // States can form a cycle, so the number of steps limits the search. For a path A, B, C where
    // only C's clip calls End, the search from A succeeds with two of the four steps left.
    return steps > 0 && std::ranges::any_of(state.next, [&](const StateTransition& way) {
               return LeadsToEnd(controller, layer, way.target, steps - 1);
           });
}

} // namespace

DropItemSlot::DropItemSlot() : appearProcedureLeaf(New<FFlipbookProcedure>()) {}

void DropItemSlot::Init(DropItemWindow* window, int index) {
    dropItemWindow = window;
    _index = index;
    _button->onClick.AddListener(this, &DropItemSlot::Select);
    // Keeps the original font, because ShowPrice replaces it when the player cannot pay.
    pickOriginCostTextFont = _pickCostText->GetFont();
    appearProcedureLeaf->Init();
}

CommonItemChunk* DropItemSlot::GetItemChunk() const {
    return descriptorLeaf ? Cast<CommonItemChunk>(descriptorLeaf->GetItem()) : nullptr;
}

void DropItemSlot::SetItemChunk(CommonItemChunk* value) {
    FProbe* context = dropItemWindow->GetDescribeProcedure();
    // A null or destroyed item clears both fields, and RefreshRoot then leaves the card blank.
    descriptorLeaf = IsLive(value) ? value->GetDescriptor(context) : nullptr;
    serializerHandle = IsLive(value) ? value->GetDescribeSerializer(context) : nullptr;
    RefreshRoot();
}

bool DropItemSlot::CanBePicked() const {
    // An empty card or a stream of another class gives null here and cannot be picked.
    const auto* stream = Cast<HeroItemWidgetStream>(serializerHandle);
    return stream && stream->canPick && !stream->soldFlag;
}

void DropItemSlot::ShowBlank() {
    Widgets::Hide(_icon, _weaponIcon, _iconBorder, _weaponTitle, _title, _pickCostLayout, _stoneIconLayout,
                  _wisdomIconLayout, _dualIconLayout, soldMark);
}

void DropItemSlot::RefreshRoot() {
    // The code below only fills in what the new item has. Without this step, the price or the sold
    // mark of the previous item could remain.
    ShowBlank();
    if (!descriptorLeaf || !serializerHandle) return;
    // Fills the stream, so it must come before the values are read.
    descriptorLeaf->Describe(serializerHandle, dropItemWindow->GetDescribeProcedure());
    if (auto* stream = Cast<HeroItemWidgetStream>(serializerHandle)) {
        Widgets::ShowItemIcon(stream->GetIcon(), stream->largeIconFlag, _icon, _weaponIcon, _iconBorder);
        RefreshCostLayout(stream);
        Widgets::SetShown(soldMark, stream->soldFlag);
        Widgets::SetShown(_dualIconLayout, stream->dualDropMode);
    }
    ShowQuality(serializerHandle->GetQuality());
    Widgets::ShowText(_title, serializerHandle->GetTitle());
}

// ShowBlank does not touch these backgrounds, so they stay on an empty card.
void DropItemSlot::ShowQuality(ItemQuality quality) {
    if (_qualityBackgroundDefinitionBack)
        Widgets::ShowSprite(_iconBackgroundBack, _qualityBackgroundDefinitionBack->GetSprite(quality));
    if (_qualityBackgroundDefinitionFront)
        Widgets::ShowSprite(_iconBackgroundFront, _qualityBackgroundDefinitionFront->GetSprite(quality));
}

void DropItemSlot::ShowPrice(const std::string& price, bool canPay) {
    Widgets::SetShown(_pickCostLayout, true);
    _pickCostText->SetText(price);
    _pickCostText->SetFont(canPay ? pickOriginCostTextFont : _pickCostTextInvalidFont);
}

void DropItemSlot::RefreshCostLayout(HeroItemWidgetStream* stream) {
    // A price up to 0.01 counts as free, and the cost parts stay hidden as ShowBlank left them.
    if (stream->pickPriceValue <= 0.01f) return;
    ShowPrice(NumberExtention::ToIntText(stream->pickPriceValue), stream->canPick);
    Widgets::SetShown(_wisdomIconLayout, stream->cardCostType == EPickCostType::Wisdom);
    Widgets::SetShown(_stoneIconLayout, stream->cardCostType == EPickCostType::Stone);
}

void DropItemSlot::Select() { dropItemWindow->Select(_index); }

void DropItemSlot::SetSelected(bool value) {
    selectedState = value;
    RefreshSelection();
}

void DropItemSlot::RefreshSelection() { _appearAnimator->SetInteger(selectedId, selectedState); }

void DropItemSlot::SetPicked(bool value) {
    pickedState = value;
    RefreshPicked();
}

// Writes 1 for a taken card and 0 for another one. It should run only after a choice, because
// pickedState is false at first and would be written as 0. Each call for a taken card also starts
// another flying icon.
void DropItemSlot::RefreshPicked() {
    _appearAnimator->SetInteger(pickedId, pickedState);
    if (BattleWindow* battle = GameLayer::Get().FindBattleWindow(); battle && pickedState) battle->ShowPickItem(this);
}

void DropItemSlot::NotifyAppeared() { appearProcedureLeaf->Perform(); }
void DropItemSlot::Finish() { dropItemWindow->Close(); }

void DropItemSlot::End() {
    // Ignores a card that was replaced. It exists until the end of the frame, so its clip can still call End.
    if (!GetNode().IsDoomed()) dropItemWindow->CloseFinished();
}

// Collects the transitions from any state and from each state of the first layer, and keeps those
// with a condition on "picked". If the way for 1 reaches a clip with End but the way for 0 does
// not, the result is false.
bool DropItemSlot::CanEnd() const {
    const AnimatorController* controller = _appearAnimator->GetController();
    const StateController* states = controller ? controller->GetStates() : nullptr;
    if (!states || states->GetLayers().empty()) return false;
    const AnimatorLayer& layer = states->GetLayers().front();
    std::vector<StateTransition> ways = layer.any;
    for (const AnimatorState& state : layer.states) ways.insert(ways.end(), state.next.begin(), state.next.end());
    std::erase_if(ways, [picked = states->FindParameter(pickedId)](const StateTransition& way) {
        return std::ranges::count(way.conditions, picked, &StateTransition::Condition::parameter) == 0;
    });
    // The check for an empty list is needed, because all_of returns true for one, although such an
    // animator never reacts to the choice.
    return !ways.empty() && std::ranges::all_of(ways, [&](const StateTransition& way) {
        return LeadsToEnd(*controller, layer, way.target);
    });
}

void PickItemSlot::Init(BattleWindow* window) {
    battleWindow = window;
    startPosition = GetNode().GetPosition();
}

// Moves along a straight line: with `_progress` at 0.25, an icon that started at x = 0 with its
// target at x = 100 is at 25. The target's position is read in each frame, so the icon follows a
// target that moves. The clamp keeps it from passing either end.
void PickItemSlot::OnFrame() {
    if (moveTargetNode)
        GetNode().SetPosition(startPosition + (moveTargetNode->GetPosition() - startPosition) * Clamp01(_progress));
}

void PickItemSlot::SetItemChunk(CommonItemChunk* value) {
    itemChunkObject = value;
    RefreshRoot();
}

void PickItemSlot::RefreshRoot() {
    // Without an item or a matching stream, the icon keeps its present picture.
    if (const auto* stream =
            itemChunkObject ? Cast<CommonItemWidgetStream>(itemChunkObject->GetDescribeSerializer()) : nullptr)
        Widgets::ShowItemIcon(stream->GetIcon(), stream->largeIconFlag, _icon, largeIcon, nullptr);
}

void PickItemSlot::Finish() {
    if (battleWindow) battleWindow->ReceivePickItem();
}

} // namespace Zorvan::Game
