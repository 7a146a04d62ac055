#pragma once

#include <string>

#include "engine/tasks/Task.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "service/common/Multicast.h"
#include "service/ui/BaseUIView.h"

namespace OstraRealName::UI {

/// A message that only its buttons close. Its one argument is the text. While the player is busy with the form, the
/// visitor's confirmation or the guide, the text is shown as a toast instead.
class AdditionPrompt : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(AdditionPrompt, OstraCommon::UI::BaseUIView)
public:
    /// The prompt is about play time, and not about a purchase.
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
    /// Both the confirm button and the quit button lead here, once the prompt is hidden.
    virtual void Confirm() = 0;
};

/// Tells a player that they may not play or pay, and offers to change their details where that is possible.
class CommonAdditionTips final : public AdditionPrompt {
    ZORVAN_CLASS(CommonAdditionTips, AdditionPrompt)
public:
    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;

    /// Returns null if the template is missing.
    static CommonAdditionTips* ShowTips(const std::string& tips, bool fromPlayTimeAddition);

    void InitView() override;

private:
    void ShowButtons() override;
    void AnnounceShown() const override { AfterShowView(); }
    void AnnounceHidden() const override { AfterHideView(); }
    void Confirm() override;
    void ChangeRealName();
};

/// Tells a minor in strict mode that the server's time could not be fetched. Either of its buttons tries again.
class CommonAdditionTipsWithOutRealName final : public AdditionPrompt {
    ZORVAN_CLASS(CommonAdditionTipsWithOutRealName, AdditionPrompt)
public:
    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;

    /// Returns null if the template is missing.
    static CommonAdditionTipsWithOutRealName* ShowTips(const std::string& tips, bool fromPlayTimeAddition);

private:
    void ShowButtons() override;
    void AnnounceShown() const override { AfterShowView(); }
    void AnnounceHidden() const override { AfterHideView(); }
    void Confirm() override { Retry().Forget(); }
    static Zorvan::Task<> Retry();
};

} // namespace OstraRealName::UI
