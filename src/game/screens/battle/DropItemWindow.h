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

/// The window that offers three cards from a chest or the shop. The player selects a card to read its description. Then
/// the player can take the card, pay for three other cards, or leave the shop. The card director executes these actions
/// and updates the window. While the window shows an offer, the player cannot control the hero.
class DropItemWindow : public Runtime::Window {
    ZORVAN_CLASS(DropItemWindow, Runtime::Window)
public:
    using Describes = std::vector<Ref<FCultivateDescribeContext>>;
    static constexpr int slotCount = 3;

    DropItemWindow();
    ~DropItemWindow() override;

    void Construct() override;
    /// Does nothing: the window closes by itself when its offer of cards has ended.
    void Close() override {}

    // Called by the card director.

    void Show(const std::vector<Ptr<CommonItemChunk>>& itemChunks, EChestCategory chest, FProbe* probe = nullptr);
    void ClearDescription();
    /// Marks a card of the shop as sold.
    void ShowPicked(int index);
    /// Starts to close the window. Shows the selected card as taken if IsSelectionTaken returns true.
    virtual void Disappear();
    /// Shows the items that a premium card has given to the player. They cover the current offer.
    void ShowPreminum(const Describes& describes, FProbe* probe);
    /// Opens the window without an offer, only to show the given items.
    void OpenPreminum(const Describes& describes, FProbe* probe);

    // Called when the player clicks on a card or a button. The first four functions do nothing while the window is
    // closing.

    void Select(int index);
    void Pick();
    void CancelRoot();
    void RerollRoot();
    void ShowPickAnnotation();
    void ShowRerollAnnotation();

    /// Shows again which cards the player can pay for. Called when the player's wisdom has changed.
    void RefreshPrices();
    void RefreshRerollRoot(FProbe* probe = nullptr);
    void SetRerollCostRoot(ChestRerollConsumeLeaf* reroll, int price, FProbe* probe);
    void PlayOpenEffect();
    void OnPanelMoveEnd(int state);
    void CloseFinished();
    void PreminumClosed();

    /// Returns the context that is used for the descriptions of the cards.
    FHeroItemDescribeProbeContext* GetDescribeProcedure() const { return describeProbeContext; }
    EffectState GetEffectState() const { return motion.GetState(); }
    /// Returns true while the window is opening or open, and false as soon as it is closing.
    bool IsOffering() const { return GetEffectState() == EffectState::appear || GetEffectState() == EffectState::idle; }

protected:
    /// Called by Construct of this class and of its subclasses. Initialises the parts that work in the same way in all
    /// of them.
    void ConstructParts();
    /// Shows the description of the selected card, and the buttons that can be used with it.
    virtual void DescribeSelection();
    /// Shows the button that takes the described card, and whether the player can pay for the card.
    void ShowPickButton();
    /// Takes the selected card. Returns true if a sound must be played.
    virtual bool TakeSelection();
    /// Returns true if the icon of the selected card flies to the inventory when the window closes.
    virtual bool IsSelectionTaken() const { return true; }
    virtual void SetHeroControllable(bool value);

    std::vector<DropItemSlot*> GetSlots() const;
    DropItemSlot& AddSlot(int index);
    /// Shows the texts for the shop or for a chest. Shows the cancel button if `mayCancel` is true, or if the player
    /// cannot pay for any card.
    void ShowWayOut(bool isShop, bool mayCancel);
    void ShowRerollPrice(int price, bool canPay);

    AnnotationCreater invalidStoneAnnotation, invalidWisdomAnnotation;
    /// Two transparent buttons. Each covers a normal button while the player cannot pay the price of that button. A
    /// click then shows what is missing.
    Ptr<Button> pickAnnotationButton, rerollAnnotationButton;
    std::vector<Ptr<Node>> rerollPriceWidgets;
    /// `shopWidgets` are visible only while the shop offers cards, and `chestWidgets` only while a chest offers cards.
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
    int selectionIndex = -1; ///< The index of the selected card, or -1.
    Ptr<Font> rerollOriginCostTextFont;
    WindowMotion motion{WindowMotion::openPose};
};

} // namespace Zorvan::Game
