#pragma once

#include <vector>

#include "framework/animation/AnimationNotifyOld.h"
#include "framework/widgets/EffectState.h"
#include "framework/widgets/Window.h"
#include "game/screens/Annotation.h"
#include "game/screens/OlderLayer.h"

namespace Zorvan::Game {

class ChestRerollConsumeLeaf;
class CommonItemChunk;
class DropItemSlot;
class FCultivateDescribeContext;
class FHeroItemDescribeProbeContext;
class FinalDropListView;
class ItemDescriptionPanel;
enum class EChestCategory;

/// The three cards of a chest or the shop. The player selects one to read it, and takes it, pays for three others, or
/// leaves the shop. The card director decides what a pick does and calls back; the hero cannot be steered from Show
/// until a card's closing clip has called End. The window's own clip begins in the open pose.
class DropItemWindow : public Runtime::Window {
    ZORVAN_CLASS(DropItemWindow, Runtime::Window)
public:
    using Describes = std::vector<Ref<FCultivateDescribeContext>>;
    static constexpr int slotCount = 3;

    DropItemWindow();
    ~DropItemWindow() override;

    void Construct() override;
    /// Nothing closes it but the end of its offer.
    void Close() override {}

    // For the card director.

    void Show(const std::vector<Ptr<CommonItemChunk>>& itemChunks, EChestCategory chest, FProbe* probe = nullptr);
    void ClearDescription();
    /// A card of the shop was bought.
    void ShowPicked(int index);
    /// Begins to close, with the selected card as the one that was taken.
    void Disappear();
    /// Lays what a premium card has brought over the offer; and opens with nothing else.
    void ShowPreminum(const Describes& describes, FProbe* probe);
    void OpenPreminum(const Describes& describes, FProbe* probe);

    // What its buttons do. Once it has begun to close they do nothing.

    void Select(int index);
    void SelectChunk(int index);
    void Pick();
    void PickChunk();
    void CancelRoot();
    void RerollRoot();
    void ShowPickAnnotation();
    void ShowRerollAnnotation();

    void RefreshRerollRoot(FProbe* probe = nullptr);
    void SetRerollCostRoot(ChestRerollConsumeLeaf* reroll, int price, FProbe* probe);
    void PlayOpenEffect();
    void OnPanelMoveEnd(int state);
    void OpenFinished() {}
    void CloseFinished();
    void PreminumClosed();

    /// With which its cards are described.
    FHeroItemDescribeProbeContext* GetDescribeProcedure() const { return describeProbeContext; }
    EffectState GetEffectState() const { return effectState; }

private:
    AnnotationCreater invalidStoneAnnotation, invalidWisdomAnnotation;
    /// These two lie over a button whose price cannot be paid, and say why.
    Ptr<Button> pickAnnotationButton, rerollAnnotationButton;
    std::vector<Ptr<Node>> rerollPriceWidgets;
    /// The captions that are shown only in the shop, and only at a chest.
    std::vector<Ptr<Node>> shopWidgets, chestWidgets;
    std::vector<Ptr<CommonItemChunk>> itemChunkList;
    Ref<FHeroItemDescribeProbeContext> describeProbeContext;
    EChestCategory chestCategory{};
    Ptr<Node> _slotList;
    Ptr<DropItemSlot> _slotSource;
    Ptr<ItemDescriptionPanel> _descriptionPanel;
    Ptr<Button> _pickButton, _buyButton, _cancelButton, _rerollButton;
    Ptr<Node> _pickHighlight;
    Ptr<AnyLabel> _rerollCostText;
    Ptr<Font> _rerollCostTextInvalidFont;
    Ptr<Animator> _effectAnimator;
    Ptr<AnimationNotifyOld> _effectNotify;
    Ptr<Node> _finalResultLayout;
    Ptr<FinalDropListView> _finalResultListView;
    Ptr<AudioClip> _selectSound, _pickSound;
    /// -1 for none.
    int selectionIndex = -1;
    Ptr<Font> rerollOriginCostTextFont;
    EffectState effectState = EffectState::none;

    bool IsOffering() const { return effectState == EffectState::appear || effectState == EffectState::idle; }
    std::vector<DropItemSlot*> GetSlots() const;

public:
    // The older layer of the game defines these.
    using Items = std::vector<Ptr<Item>>;
    using FinalSources = std::vector<Ptr<FinalSource>>;
    using Runtime::Window::Open;
    void Init();
    void Open(const Items& items, Pickup* pickup);
    void Open(const FinalSources& finals, Pickup* pickup);
    void Show(const Items& items, Pickup* pickup);
    void Show(const FinalSources& finals, Pickup* pickup);
    void ShowSlots(const Items* items, const FinalSources* finals, Pickup* pickup);
    void RefreshSlots();
    void SetSlot(DropItemSlot* slot, Item* item);
    void RefreshReroll();
    void SetCostRequire(int require);
    void Reroll();
    void Cancel();
    void PickFinialSource(FinalSource* finalSource);
    Ptr<Node> _buyHighlight;
    Ptr<Buff> _rerollBuffSource, rerollBuff;
    Ptr<Hero> _hero;
    Ptr<ItemGenerator> itemGeneratorProp;
    Items _items;
    FinalSources _finalSources;
    Ptr<Pickup> currentPickup;
};

} // namespace Zorvan::Game
