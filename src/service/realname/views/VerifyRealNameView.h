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

/// The form in which a player gives a name with an ID number or a date of birth. Who has not been verified cannot close
/// it, except by leaving the game. It is made once, and emptied whenever it is hidden.
class VerifyRealNameView final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(VerifyRealNameView, OstraCommon::UI::BaseUIView)
public:
    using IdentifyType = Quorlimend::RealName::IdentifyType;

    static inline Quorlimend::Utils::Multicast<> AfterShowView, AfterHideView;
    /// Rewrites the description in place.
    static inline Quorlimend::Utils::Multicast<std::string&> FixVerifyRealNameViewTextEvent;

    /// Who has asked for the form.
    std::string CalledFrom;

    /// Returns null if the template is missing.
    static VerifyRealNameView* ShowRealNameView(const std::string& calledFrom);
    static void HideRealNameView();

    /// Shows the rows that the type needs.
    void SetIdentifyType(IdentifyType type);

    void InitView() override;
    /// The form stays hidden behind the guide and the visitor's confirmation, and until the agent has started.
    void ShowView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    void HideView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    bool OnEvent(OstraCommon::UI::NavigationEvent navigationEvent) override;

    void ClickVisitorBtn();
    /// The player gives up.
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
    /// The options of the drop-down, in its order.
    std::vector<std::pair<std::string, IdentifyType>> IdentifyNameDic;
    std::string showStr;
    /// Whose details are being verified.
    std::optional<Quorlimend::RealName::Account> verifyingPlayer;

    void BindWidgets();
    void FillDropdown();
    void RefleshIndentify(IdentifyType type);
    void IDCardValueChange(const std::string& typed);
};

} // namespace OstraRealName::UI
