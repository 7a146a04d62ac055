#pragma once

#include <vector>

#include "framework/animation/AnimationNotifyOld.h"
#include "framework/widgets/Window.h"
#include "game/screens/Annotation.h"
#include "game/screens/WindowMotion.h"

namespace Zorvan::Game {

class ChestRerollConsumeLeaf;
class CommonItemChunk;
class DropItemSlot;
class FCultivateDescribeContext;
class FHeroItemDescribeProbeContext;
class FinalDropListView;
class ItemDescriptionPanel;
enum class EChestCategory;

/// Offers three cards of a chest or of the shop. The player selects one to read it. He then takes it, pays for three
/// others, or leaves the shop. The card director decides what a pick does, and calls back. The hero can't be steered
/// from Show until the closing clip of a card has called End.
class DropItemWindow : public Runtime::Window {
    ZORVAN_CLASS(DropItemWindow, Runtime::Window)
public:
    using Describes = std::vector<Ref<FCultivateDescribeContext>>;
    static constexpr int slotCount = 3;

    DropItemWindow();
    ~DropItemWindow() override;

    void Construct() override;
    /// Does nothing, since only the end of its offer closes the window.
    void Close() override {}

    // These are for the card director.

    void Show(const std::vector<Ptr<CommonItemChunk>>& itemChunks, EChestCategory chest, FProbe* probe = nullptr);
    void ClearDescription();
    /// Marks a card of the shop that was bought.
    void ShowPicked(int index);
    /// Begins to close the window, with the selected card as the one that was taken.
    virtual void Disappear();
    /// The first shows over the offer what a premium card has brought. The second opens the window for that alone.
    void ShowPreminum(const Describes& describes, FProbe* probe);
    void OpenPreminum(const Describes& describes, FProbe* probe);

    // These are what the buttons call. They do nothing once the window has begun to close.

    void Select(int index);
    void Pick();
    void CancelRoot();
    void RerollRoot();
    void ShowPickAnnotation();
    void ShowRerollAnnotation();

    void RefreshRerollRoot(FProbe* probe = nullptr);
    void SetRerollCostRoot(ChestRerollConsumeLeaf* reroll, int price, FProbe* probe);
    void PlayOpenEffect();
    void OnPanelMoveEnd(int state);
    void CloseFinished();
    void PreminumClosed();

    /// Returns the probe with which the cards are described.
    FHeroItemDescribeProbeContext* GetDescribeProcedure() const { return describeProbeContext; }
    EffectState GetEffectState() const { return motion.GetState(); }
    /// Returns false once the window has begun to close.
    bool IsOffering() const { return GetEffectState() == EffectState::appear || GetEffectState() == EffectState::idle; }

protected:
    /// Wires what both games have: everything but the buttons that cancel, reroll and explain a price.
    void ConstructParts();
    /// Shows the selected card in full, with the buttons that fit it.
    virtual void DescribeSelection();
    /// Takes the selected card, and returns whether that makes a sound.
    virtual bool TakeSelection();
    /// Returns whether the icon of the selected card flies to the inventory when the window closes.
    virtual bool IsSelectionTaken() const { return true; }
    virtual void SetHeroControllable(bool value);

    std::vector<DropItemSlot*> GetSlots() const;
    DropItemSlot& AddSlot(int index);
    /// Shows the captions of the shop or those of a chest. The cancel button appears if it is asked for, or if the
    /// player can pay no card.
    void ShowWayOut(bool isShop, bool mayCancel);
    void ShowRerollPrice(int price, bool canPay);

    AnnotationCreater invalidStoneAnnotation, invalidWisdomAnnotation;
    /// These lie over a button whose price the player can't pay, and say why.
    Ptr<Button> pickAnnotationButton, rerollAnnotationButton;
    std::vector<Ptr<Node>> rerollPriceWidgets;
    std::vector<Ptr<Node>> shopWidgets, chestWidgets; ///< Captions for the shop, and for a chest.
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
    int selectionIndex = -1; ///< The place of the selected card, or -1.
    Ptr<Font> rerollOriginCostTextFont;
    WindowMotion motion{WindowMotion::openPose};
};

} // namespace Zorvan::Game
