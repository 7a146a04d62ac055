/*
 * Runs the form in which a player enters a name and either an ID card number or a birthday.
 * ShowView first gives way to the guide or the visitor window, then chooses buttons and text from
 * the rules and from whether the player may play. The chosen type of identification decides which
 * input fields are visible. ClickVerifyRealNameBtn hands the input to the EasyRealNameAgent and
 * closes the form on success. AfterShowView and AfterHideView tell RealNameProgram to pause and
 * resume the agent.
 */
#include "service/realname/views/VerifyRealNameView.h"

#include <algorithm>

#include "service/common/Rewrite.h"
#include "service/common/ServiceSettings.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/views/RealNameGuideView.h"
#include "service/realname/views/ViewSteps.h"
#include "service/realname/views/VisitorConfirmView.h"

namespace OstraRealName::UI {

using namespace OstraCommon::UI;
using namespace Zorvan;
using Quorlimend::RealName::Account;
using Quorlimend::RealName::RealNameSundry;

ZORVAN_REGISTER(VerifyRealNameView);

namespace {

/// Returns how often the player can still change their details. All players of this device share the count of typed
/// details. If others have used it up, this form still accepts one change.
std::uint32_t CountChangesLeft() {
    const auto record = PlayerBirthNameData::GetData();
    // For typed details, 3 local changes left give 3, and 0 give 1. Other records carry their own
    // count, which is returned unchanged and may be 0.
    return record->IsTyped() ? std::max(RealNameSundry::GetLocalChangesLeft(), 1u) : record->RemainModifyTimes;
}

std::string DescribeVerification() {
    if (PlayerBirthNameData::IsVerified())
        return Text("realname/ui_desc_changed",
                    "您还可以修改{0}次实名信息，请确保填写的是真实有效的身份信息。我们承诺将严格保护您的个人信息安全。",
                    CountChangesLeft());
    return Text("realname/verify_view_content",
                "根据国家新闻出版署《关于防止未成年人沉迷网络游戏的通知》与"
                "《关于进一步严格管理切实防止未成年人沉迷网络游戏的通知》，"
                "游戏用户需使用真实有效的身份证信息进行实名认证。"
                "未成年人只能在<b>周五、周六、周日</b>和<b>法定节假日</b>的<b>20时至21时</b>进行游戏。");
}

} // namespace

VerifyRealNameView* VerifyRealNameView::ShowRealNameView(const std::string& calledFrom) {
    auto* view = OstraRealNameUiUtil::GetView<VerifyRealNameView>();
    if (!view) return nullptr;
    // Must be set before ShowView, which reads it to decide whether the guide should lead to the
    // form.
    view->CalledFrom = calledFrom;
    view->ShowView();
    return view;
}

void VerifyRealNameView::HideRealNameView() {
    if (auto* view = OstraRealNameUiUtil::GetView<VerifyRealNameView>()) view->HideView();
}

void VerifyRealNameView::InitView() {
    BindWidgets();
    FillDropdown();
    // The option is an index into IdentifyNameDic, which FillDropdown builds in the same order as
    // the labels. The list is read when the player chooses, so the listener stays valid after
    // FillDropdown has run again.
    IdentifyTypeDropdown->onValueChanged.AddListener(
        [this](int option) { SetIdentifyType(IdentifyNameDic.at(static_cast<std::size_t>(option)).second); });
    IdentifyTypeDropdown->onSelected.AddListener([this](int) { FocusFirstEmptyField(); });
    VisitorBtn->onClick.AddListener(this, &VerifyRealNameView::ClickVisitorBtn);
    VerifyRealNameBtn->onClick.AddListener([this] { ClickVerifyRealNameBtn().Forget(); });
    CustomerServiceBtn->onClick.AddListener(
        [] { CommonUiUtil::OpenUlr(ServiceSettings::Get("supportPage").AsText()); });
    ExitBtn->onClick.AddListener([this] { HideView(); });
    QuitBtn->onClick.AddListener(this, &VerifyRealNameView::ClickConfirm);
    KnowBtn->onClick.AddListener(this, &VerifyRealNameView::ClickConfirm);
    IdCardNumberInputField->onValueChanged.AddListener(this, &VerifyRealNameView::IDCardValueChange);
    BaseUIView::InitView();
}

void VerifyRealNameView::BindWidgets() {
    const Node& content = *FindWidget(GetNode(), "panel/content");
    DecribeText = FindWidget<AnyLabel>(content, "desc/Text");
    // The groups are looked up before their input fields. The name and the ID card number both use
    // a widget called "InputField", so each search has to start at its own group.
    NameGa = FindWidget(content, "name");
    IdentifyGa = FindWidget(content, "idType");
    idGa = FindWidget(content, "id");
    birthGa = FindWidget(content, "birthday");
    NameInputField = FindWidget<InputField>(*NameGa, "InputField");
    IdentifyTypeDropdown = FindWidget<DropDown>(*IdentifyGa, "Dropdown");
    IdCardNumberInputField = FindWidget<InputField>(*idGa, "InputField");
    YearInputField = FindWidget<InputField>(*birthGa, "YearInputField");
    MonthInputField = FindWidget<InputField>(*birthGa, "MonthInputField");
    DayInputField = FindWidget<InputField>(*birthGa, "DayInputField");
    ExitBtn = FindWidget<Button>(GetNode(), "panel/title/btn");
    VisitorBtn = FindWidget<Button>(content, "btn_group/btn_guest");
    VerifyRealNameBtn = FindWidget<Button>(content, "btn_group/btn_confirm");
    CustomerServiceBtn = FindWidget<Button>(content, "btn_group/btn_customerService");
    QuitBtn = FindWidget<Button>(content, "btn_group/btn_quit");
    KnowBtn = FindWidget<Button>(content, "btn_group/btn_know");
}

void VerifyRealNameView::FillDropdown() {
    IdentifyNameDic = {{Text("realname/type_id_card", "身份证"), IdentifyType::IdCard},
                       {Text("realname/type_birthday", "港澳台"), IdentifyType::BirthDay},
                       {Text("realname/type_overseas", "海外"), IdentifyType::Outseas}};
    // Removes the types that the rules do not support and keeps the order of the rest. If only
    // BirthDay and Outseas are supported, option 0 is BirthDay. The list can become empty.
    std::erase_if(IdentifyNameDic, [](const auto& option) {
        return !HasFlag(RealNameConfig::GetConfig().SupportIdentifyType, option.second);
    });
    std::vector<std::string> labels;
    for (const auto& [label, type] : IdentifyNameDic) labels.push_back(label);
    IdentifyTypeDropdown->SetOptions(std::move(labels));
}

void VerifyRealNameView::SetIdentifyType(IdentifyType type) {
    _identifyType = type;
    RefleshIndentify(type);
}

void VerifyRealNameView::RefleshIndentify(IdentifyType type) {
    const bool isOverseas = type == IdentifyType::Outseas;
    // An unknown type leaves the form as it is.
    if (!isOverseas && type != IdentifyType::IdCard && type != IdentifyType::BirthDay) return;
    // Uses showStr, so ShowView has to set it before it selects a type. Overseas players get a
    // different text, no input fields, and the button for customer service in place of the one for
    // verification.
    DecribeText->SetText(
        isOverseas ? Text("realname/overseas_desc", "由于海外玩家实名系统尚未完善，还请您联系客服进行人工处理")
                   : showStr);
    NameGa->SetActive(!isOverseas);
    idGa->SetActive(type == IdentifyType::IdCard);
    birthGa->SetActive(type == IdentifyType::BirthDay);
    SetShown(VerifyRealNameBtn, !isOverseas);
    SetShown(CustomerServiceBtn, isOverseas);
}

void VerifyRealNameView::ShowView(const ViewArguments& objects) {
    auto* guide = OstraRealNameUiUtil::FindShownView<RealNameGuideView>();
    // Makes the guide open the form when the guide closes. Not needed if the agent has called ("logic"): the guide
    // always opens the form for players who are not verified.
    if (guide && CalledFrom != "logic") guide->leadsToForm = true;
    // The form does not open on top of the guide or the visitor window. HideView also clears the
    // input and raises AfterHideView.
    if (guide || OstraRealNameUiUtil::FindShownView<VisitorConfirmView>()) return HideView();

    const RealNameConfig& config = RealNameConfig::GetConfig();
    const bool mayPlay = EasyRealNameAgent::CanPlay().allowed;
    // If the player may not play and the rules force them out, exactly one of two buttons appears:
    // QuitBtn if no scene is named for such players, KnowBtn if there is one. ExitBtn requires a
    // verified player who may play, so it never appears together with these two.
    const bool forceQuit = !mayPlay && config.IsAdditionForceQuit;
    SetShown(QuitBtn, forceQuit && config.AdditionGotoSceneName.empty());
    SetShown(KnowBtn, forceQuit && !config.AdditionGotoSceneName.empty());
    SetShown(ExitBtn, PlayerBirthNameData::IsVerified() && mayPlay);
    SetShown(VisitorBtn, false);
    showStr = Quorlimend::Utils::Rewrite(FixVerifyRealNameViewTextEvent, DescribeVerification());
    DecribeText->SetText(showStr);
    // Only a form that was closed starts again with the first type. If it is already open, a
    // further call keeps the chosen type and the typed details.
    if (!Active) {
        FillDropdown(); // new rules may have been downloaded
        // The ID card is the first option if the rules allow it. The visible input fields must match the first option.
        IdentifyTypeDropdown->SetValueSilently(0);
        // If the rules support no type, the list is empty and front() must not be called. The form
        // then falls back to the ID card.
        SetIdentifyType(IdentifyNameDic.empty() ? IdentifyType::IdCard : IdentifyNameDic.front().second);
    }
    BaseUIView::ShowView(objects);
    AfterShowView();

    // This check comes after AfterShowView, so that the AfterHideView raised by HideView has a
    // matching event before it.
    if (EasyRealNameAgent::IsInit()) return;
    Quorlimend::RealName::LogLine("EasyRealNameAgent is not init, hide view");
    HideView();
}

void VerifyRealNameView::HideView(const ViewArguments& objects) {
    BaseUIView::HideView(objects);
    // Clears the personal details, so that they are not there when the form opens for the next
    // player. Code that needs the input must read it before it hides the form.
    for (InputField* field : {NameInputField, IdCardNumberInputField, YearInputField, MonthInputField, DayInputField})
        field->SetText("");
    AfterHideView();
}

bool VerifyRealNameView::OnEvent(NavigationEvent navigationEvent) {
    // Back closes the form only while the player may play. The result is true even if the form
    // stays open.
    if (navigationEvent == NavigationEvent::Back && EasyRealNameAgent::CanPlay().allowed) HideView();
    return true;
}

void VerifyRealNameView::ClickVisitorBtn() {
    HideView();
    VisitorConfirmView::ShowWindow();
}

// Serves both QuitBtn and KnowBtn. The agent is asked again, because the answer may have changed
// since the form was opened.
void VerifyRealNameView::ClickConfirm() {
    HideView();
    if (!EasyRealNameAgent::CanPlay().allowed) LeaveIfForced();
}

Task<> VerifyRealNameView::ClickVerifyRealNameBtn() {
    const Account player = RealNameSundry::GetAccountId();
    // A second click by the same player is ignored while the verification is running. A different
    // player who has logged in meanwhile can start their own.
    if (verifyingPlayer == player || (_identifyType != IdentifyType::IdCard && _identifyType != IdentifyType::BirthDay))
        co_return;
    std::string personId = IdCardNumberInputField->GetText();
    // The parts are joined as they were typed: "2010", "5" and "3" become "2010/5/3", without
    // added zeros.
    if (_identifyType == IdentifyType::BirthDay)
        personId = Concat(YearInputField->GetText(), "/", MonthInputField->GetText(), "/", DayInputField->GetText());

    verifyingPlayer = player;
    // The view may be destroyed during the wait below. This pointer is then null, and it is
    // checked before any member is used.
    const Ptr<VerifyRealNameView> self = this;
    const auto verification = EasyRealNameAgent::VerifyRealNameInfo(NameInputField->GetText(), personId, _identifyType);
    // Race does not throw if the verification fails.
    co_await Race(verification);
    if (!self) co_return;
    // Suppose player A starts a verification, then B logs in and starts another. When A's ends,
    // verifyingPlayer holds B and must stay, or B could start a second one.
    if (verifyingPlayer == player) verifyingPlayer.reset();
    // Somebody else may have logged in meanwhile and be using the form.
    if (RealNameSundry::GetAccountId() != player) co_return;
    if (verification.GetResult().ok)
        HideView();
    else
        FocusFirstEmptyField();
}

void VerifyRealNameView::FocusFirstEmptyField() {
    // Fields of the types that are not selected are inactive and are skipped. With BirthDay, an
    // empty ID card number is ignored, and the focus goes to the name, year, month or day. If no
    // visible field is empty, the focus does not change.
    for (InputField* field : {NameInputField, IdCardNumberInputField, YearInputField, MonthInputField, DayInputField})
        if (field->GetNode().IsActiveInHierarchy() && field->GetText().empty()) return field->Focus();
}

void VerifyRealNameView::IDCardValueChange(const std::string& typed) {
    constexpr std::size_t longest = 18;
    std::string number = typed;
    // Drops everything but digits and X, so "12-34 x" becomes "1234x". What remains is plain
    // ASCII, so cutting it to 18 bytes cannot split a character. Text that was already filtered
    // passes through unchanged.
    std::erase_if(number, [](char c) { return (c < '0' || c > '9') && c != 'X' && c != 'x'; });
    IdCardNumberInputField->SetText(number.substr(0, longest));
}

} // namespace OstraRealName::UI
