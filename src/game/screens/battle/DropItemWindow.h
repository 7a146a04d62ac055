#pragma once

#include <vector>

#include "framework/animation/AnimationNotifyOld.h"
#include "framework/widgets/EffectState.h"
#include "framework/widgets/Window.h"
#include "game/screens/Annotation.h"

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
    virtual void Disappear();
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

protected:
    /// Wires all but the buttons that cancel, reroll and explain a price.
    void ConstructParts();
    /// Shows the selected card in full, with the buttons that fit it.
    virtual void DescribeSelection() { SelectChunk(selectionIndex); }
    /// Takes the selected card. Returns whether that makes a sound.
    virtual bool TakeSelection();
    /// Returns whether the icon of the selected card flies to the inventory when the window closes.
    virtual bool IsSelectionTaken() const { return true; }
    virtual void SetHeroControllable(bool value);

    bool IsOffering() const { return effectState == EffectState::appear || effectState == EffectState::idle; }
    std::vector<DropItemSlot*> GetSlots() const;
    DropItemSlot& AddSlot(int index);
    /// Shows the captions of a shop or a chest, and the cancel button if that is wanted or nothing can be paid.
    void ShowWayOut(bool isShop, bool mayCancel);
    void ShowRerollPrice(int price, bool canPay);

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
};

} // namespace Zorvan::Game
