#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/tasks/Task.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/InputField.h"
#include "service/common/Multicast.h"
#include "service/realname/RealNameTypes.h"
#include "service/ui/BaseUIView.h"

namespace OstraRealName::UI {

/// The form in which players enter their name and an ID number or a date of birth. Players who are not verified can't
/// close it except by leaving the game. The view is created once, and hiding it clears its fields.
class VerifyRealNameView final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(VerifyRealNameView, OstraCommon::UI::BaseUIView)
public:
    using IdentifyType = Quorlimend::RealName::IdentifyType;

    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;
    /// Raised before the form shows its explanation. Handlers can rewrite the text of the explanation.
    static inline Quorlimend::Utils::Multicast<std::string&> FixVerifyRealNameViewTextEvent;

    /// Who has opened the form, such as "logic" for the EasyRealNameAgent.
    std::string CalledFrom;

    /// Opens the form. Returns null if the template is missing.
    static VerifyRealNameView* ShowRealNameView(const std::string& calledFrom);
    static void HideRealNameView();

    /// Returns the type of document that the player has chosen. The game never calls this.
    IdentifyType GetIdentifyType() const { return _identifyType; }
    /// Shows the input fields for this type of document.
    void SetIdentifyType(IdentifyType type);

    void InitView() override;
    /// Shows the form. The form stays hidden while RealNameGuideView or VisitorConfirmView is open, and until the
    /// EasyRealNameAgent has started.
    void ShowView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    void HideView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    bool OnEvent(OstraCommon::UI::NavigationEvent navigationEvent) override;

    void ClickVisitorBtn();
    /// Closes the form without a verification. Then calls LeaveIfForced if the player may not play.
    void ClickConfirm();
    Zorvan::Task<> ClickVerifyRealNameBtn();

private:
    Zorvan::Ptr<Zorvan::AnyLabel> DecribeText;
    Zorvan::Ptr<Zorvan::InputField> NameInputField, IdCardNumberInputField;
    Zorvan::Ptr<Zorvan::InputField> YearInputField, MonthInputField, DayInputField;
    Zorvan::Ptr<Zorvan::Button> ExitBtn, VisitorBtn, VerifyRealNameBtn, CustomerServiceBtn, QuitBtn, KnowBtn;
    Zorvan::Ptr<Zorvan::Node> NameGa, IdentifyGa, idGa, birthGa;
    Zorvan::Ptr<Zorvan::DropDown> IdentifyTypeDropdown;

    IdentifyType _identifyType = IdentifyType::IdCard;
    /// The options of the drop-down list, each with its type of document.
    std::vector<std::pair<std::string, IdentifyType>> IdentifyNameDic;
    std::string showStr;
    /// The player whose details are being verified at the moment, if there is one.
    std::optional<Quorlimend::RealName::Account> verifyingPlayer;

    void BindWidgets();
    void FillDropdown();
    void RefleshIndentify(IdentifyType type);
    void IDCardValueChange(const std::string& typed);
    /// Lets the player type into the first of the visible fields that is still empty, if there is one.
    void FocusFirstEmptyField();
};

} // namespace OstraRealName::UI
