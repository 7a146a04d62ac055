#pragma once

#include "earlier/Forward.h"
#include "engine/ui/Pointer.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/screens/Annotation.h"
#include "game/screens/WidgetAnimaionNotify.h"

namespace Zorvan::Game::Earlier {

/// Asks a player whose hero has died whether to pay fate for a rebirth or to give up. A click on either button asks
/// again; holding it until its bars are full needs no second answer.
class DefeatPanel : public Widget {
    ZORVAN_CLASS(DefeatPanel, Widget)
public:
    using PointerHandler = Zorvan::Callback<const PointerEvent&>;

    void Init();
    void Open();
    void Close() { GetNode().SetActive(false); }
    void OnFrame() override;
    void Refresh() override;
    /// The store calls it when the player's fate has changed.
    void RefreshFate();

    void AskReborn();
    /// Does nothing when the fate does not suffice.
    void Reborn();
    void CancelReborn() { _rebornConfirmAnimator->Close(); }
    void AskGiveup() { _giveupConfirmAnimator->Open(); }
    void Giveup();
    void CancelGiveup() { _giveupConfirmAnimator->Close(); }
    void OpenFateStore();

    void PressReborn(const PointerEvent& eventData);
    void ReleaseReborn(const PointerEvent& eventData) { reborn.isPressed = false; }
    void PressGiveup(const PointerEvent& eventData) { giveup.isPressed = true; }
    void ReleaseGiveup(const PointerEvent& eventData) { giveup.isPressed = false; }
    /// Does nothing for a button without a PointerTrigger.
    static void InitRepeatButton(Button& button, PointerHandler press, PointerHandler release);
    void SetCostFont(AnyLabel& textWidget, bool valid) const;

private:
    /// Counts how long one of the two buttons has been held.
    struct Hold {
        bool isPressed = false;
        float time = 0; ///< Seconds. They drain away after a release.
    };
    /// Names what shows the progress of a hold.
    struct HoldLook {
        Slider *left, *right;
        AnyLabel* text;
        Color color;
        float opacity; ///< The alpha of the background when the bars are full.
    };

    Ptr<CultureTextWidget> _messageLebel; ///< Its text takes the share of health that a rebirth restores.
    Ptr<Image> _background;
    float _giveupDelay = 2; ///< Seconds of game time from giving up to the end of the battle.
    Color _healthPercentTextColor{0, 1, 0, 1}, _rebornProgressTextColor{0, 1, 1, 1}, _giveProgressTextColor{1, 0, 0, 1};
    Ptr<Slider> _rebornProgressBarLeft, _rebornProgressBarRight, _giveupProgressBarLeft, _giveupProgressBarRight;
    float _longPressDuration = 1.5f; ///< Seconds.
    float _longPressFadeSpeed = 5;   ///< How much faster the bars drain than they fill.
    Ptr<AnyLabel> _fateText, _rebornCostText, _rebornCostFateText, _rebornProgressText, _giveupProgressText;
    Ptr<Font> _costTextInvalidFont;
    AnnotationCreater _invalidFateAnnotation;
    Ptr<Button> _buyFateButton, _rebornButton, _confirmRebornButton, _cancelRebornButton;
    Ptr<Button> _giveupButton, _confirmGiveupButton, _cancelGiveupButton;
    Ptr<WidgetAnimaionNotify> _rebornConfirmAnimator, _giveupConfirmAnimator;

    Hold reborn, giveup;
    float backgroundOrginOpacity = 1;
    Ptr<Font> originCostTextFont;

    /// Returns whether the player can pay for a rebirth, and says so if not.
    bool CheckFate();
    /// Moves a hold on by this frame, shows it, and returns the share of it that is done.
    float Advance(Hold& hold, const HoldLook& look);
    /// Hides the panel together with its questions.
    void Dismiss();
};

} // namespace Zorvan::Game::Earlier
