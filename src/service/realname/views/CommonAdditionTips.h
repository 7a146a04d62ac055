#pragma once

#include <string>

#include "engine/tasks/Task.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "service/common/Multicast.h"
#include "service/ui/BaseUIView.h"

namespace OstraRealName::UI {

/// The base of messages to players who may not play or pay. Players can close the message only with its buttons. The
/// only argument of ShowView is the text.
///
/// While VerifyRealNameView, RealNameGuideView or VisitorConfirmView is open, ShowView shows the text in a toast and
/// does not open the message.
class AdditionPrompt : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(AdditionPrompt, OstraCommon::UI::BaseUIView)
public:
    /// If true, the message is about play time, and otherwise about a purchase.
    bool fromPlayTimeAddition = false;

    void InitView() override;
    void ShowView(const OstraCommon::UI::ViewArguments& objects = {}) final;
    void HideView(const OstraCommon::UI::ViewArguments& objects = {}) final;
    bool OnEvent(OstraCommon::UI::NavigationEvent) final { return true; }

protected:
    Zorvan::Ptr<Zorvan::AnyLabel> TipText;
    Zorvan::Ptr<Zorvan::Button> ConfirmBtn, ChangeRealNameBtn, QuitBtn;

    template<class Prompt> static Prompt* Show(const std::string& tips, bool fromPlayTimeAddition);

    virtual void ShowButtons() = 0;
    virtual void AnnounceShown() const = 0;
    virtual void AnnounceHidden() const = 0;
    /// Called after the confirm button or the quit button has closed the message.
    virtual void Confirm() = 0;
};

/// Tells players that they may not play or pay. Has a button for changing the personal details, if the player can
/// change them.
class CommonAdditionTips final : public AdditionPrompt {
    ZORVAN_CLASS(CommonAdditionTips, AdditionPrompt)
public:
    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;

    /// Shows a message with the text tips. Returns null if the template of the message is missing.
    static CommonAdditionTips* ShowTips(const std::string& tips, bool fromPlayTimeAddition);

    void InitView() override;

private:
    void ShowButtons() override;
    void AnnounceShown() const override { AfterShowView(); }
    void AnnounceHidden() const override { AfterHideView(); }
    void Confirm() override;
    void ChangeRealName();
};

/// Tells a minor that the server's time could not be fetched, which strict mode requires. Both buttons try again.
class CommonAdditionTipsWithOutRealName final : public AdditionPrompt {
    ZORVAN_CLASS(CommonAdditionTipsWithOutRealName, AdditionPrompt)
public:
    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;

    /// Shows a message with the text tips. Returns null if the template of the message is missing.
    static CommonAdditionTipsWithOutRealName* ShowTips(const std::string& tips, bool fromPlayTimeAddition);

private:
    void ShowButtons() override;
    void AnnounceShown() const override { AfterShowView(); }
    void AnnounceHidden() const override { AfterHideView(); }
    void Confirm() override { Retry().Forget(); }
    static Zorvan::Task<> Retry();
};

} // namespace OstraRealName::UI
