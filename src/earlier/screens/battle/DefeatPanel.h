#pragma once

#include "earlier/Forward.h"
#include "engine/ui/Pointer.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/screens/Annotation.h"
#include "game/screens/WidgetAnimaionNotify.h"

namespace Zorvan::Game::Earlier {

/// Appears when the player's hero has died. The player can pay fate for a rebirth, or give up. Both buttons ask for a
/// confirmation, unless the player holds the button down until its bars are full.
class DefeatPanel : public Widget {
    ZORVAN_CLASS(DefeatPanel, Widget)
public:
    using PointerHandler = Zorvan::Callback<const PointerEvent&>;

    void Init();
    void Open();
    /// Hides the panel. Nothing calls this function.
    void Close() { GetNode().SetActive(false); }
    void OnFrame() override;
    void Refresh() override;
    /// Redraws the player's fate and the price of the rebirth. The fate store calls this function after a purchase.
    void RefreshFate();

    /// Asks the player to confirm the rebirth. If the player has too little fate, only shows a message.
    void AskReborn();
    /// Revives the hero. The player pays fate for it. If the player has too little fate, only shows a message.
    void Reborn();
    void CancelReborn() { _rebornConfirmAnimator->Close(); }
    void AskGiveup() { _giveupConfirmAnimator->Open(); }
    /// Gives up the battle, which then ends after _giveupDelay seconds.
    void Giveup();
    void CancelGiveup() { _giveupConfirmAnimator->Close(); }
    void OpenFateStore();

    void PressReborn(const PointerEvent& eventData);
    void ReleaseReborn(const PointerEvent& eventData) { reborn.isPressed = false; }
    void PressGiveup(const PointerEvent& eventData) { giveup.isPressed = true; }
    void ReleaseGiveup(const PointerEvent& eventData) { giveup.isPressed = false; }
    /// Makes a button call `press` when it is pressed down, and `release` when it is released. Does nothing if the
    /// button's node has no PointerTrigger.
    static void InitRepeatButton(Button& button, PointerHandler press, PointerHandler release);
    /// Sets the font of a price: the usual font if `valid` is true, and otherwise the one for prices that the player
    /// can't pay.
    void SetCostFont(AnyLabel& textWidget, bool valid) const;

private:
    /// Measures how long the player has held down one of the panel's two buttons.
    struct Hold {
        bool isPressed = false;
        float time = 0; ///< Seconds for which the button has been held. Falls back to 0 after the release.
    };
    /// The widgets and colors that show how long a button has been held.
    struct HoldLook {
        Slider *left, *right;
        AnyLabel* text;
        Color color;
        float opacity; ///< How opaque the background is when the button's bars are full.
    };

    /// The text that says how much health the hero has after a rebirth, in percent of the maximum.
    Ptr<CultureTextWidget> _messageLebel;
    Ptr<Image> _background;
    float _giveupDelay = 2; ///< Seconds of game time from giving up to the end of the battle.
    Color _healthPercentTextColor{0, 1, 0, 1}, _rebornProgressTextColor{0, 1, 1, 1}, _giveProgressTextColor{1, 0, 0, 1};
    Ptr<Slider> _rebornProgressBarLeft, _rebornProgressBarRight, _giveupProgressBarLeft, _giveupProgressBarRight;
    float _longPressDuration = 1.5f; ///< How long the player must hold a button until its bars are full, in seconds.
    float _longPressFadeSpeed = 5;   ///< How many times faster the bars of a button empty than they fill.
    Ptr<AnyLabel> _fateText, _rebornCostText, _rebornCostFateText, _rebornProgressText, _giveupProgressText;
    Ptr<Font> _costTextInvalidFont;
    AnnotationCreater _invalidFateAnnotation;
    Ptr<Button> _buyFateButton, _rebornButton, _confirmRebornButton, _cancelRebornButton;
    Ptr<Button> _giveupButton, _confirmGiveupButton, _cancelGiveupButton;
    Ptr<WidgetAnimaionNotify> _rebornConfirmAnimator, _giveupConfirmAnimator;

    Hold reborn, giveup;
    float backgroundOrginOpacity = 1;
    Ptr<Font> originCostTextFont;

    /// Returns whether the player can pay for a rebirth. If not, shows a message.
    bool CheckFate();
    /// Updates `hold` for this frame, and draws the button's bars. Returns how full the bars are, from 0 to 1.
    float Advance(Hold& hold, const HoldLook& look);
    /// Hides the panel and the two dialogs that ask for a confirmation.
    void Dismiss();
};

} // namespace Zorvan::Game::Earlier
