/*
 * Describes the current player's identity record as text and keeps that text fresh while the view
 * is open. The helper functions build the text from PlayerBirthNameData and PlayTimePurchaseData,
 * and RefleshData puts it on the label when the view opens, at intervals in OnFrame, and after the
 * record was fetched or cleared. InitView connects the buttons and, if the configuration allows
 * it, the two hidden functions, which both ask the player before they act. The static flag
 * IsShowing follows ShowView and HideView, and Toggle relies on it.
 */
#include "service/realname/views/AdditionInfoView.h"

#include "engine/core/Text.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Time.h"
#include "service/common/FrequentCheckUtil.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/views/ViewSteps.h"

namespace OstraRealName::UI {

using namespace OstraCommon::UI;
using namespace Zorvan;
using Quorlimend::RealName::PlayTimePurchaseData;
using Quorlimend::Utils::FrequentCheckUtil;

ZORVAN_REGISTER(AdditionInfoView);

namespace {

/// Returns the player's age group. Developers also see the age and the first letter of the name.
std::string DescribeIdentity() {
    std::string group =
        PlayerBirthNameData::IsAdult() ? Text("realname/info_adult", "成年") : Text("realname/info_minor", "未成年");
    const std::string name = PlayerBirthNameData::GetData()->Name;
    // Outside debug builds and the editor, neither the name nor the age gets into the text.
    if (name.empty() || !(Platform::Get().isDebugBuild || Platform::Get().isEditor)) return group;
    std::string masked = Utf16Prefix(name, 1);
    // Lengths are counted in UTF-16 units, not in bytes, so that there is one star for each hidden
    // unit: "ABC" becomes "A**".
    masked.append(Utf16Length(name) - Utf16Length(masked), '*');
    return Text("realname/info_identity_debug", "内网：{0}({1}周岁)  外网：{2}", masked, PlayerBirthNameData::Age(),
                group);
}

std::string DescribeVerifiedPlayer() {
    std::string text = Text("realname/info_identity", "实名信息：{0}", DescribeIdentity()) + "\n";
    // Adults leave here, so the lines about play time and spending appear for minors only.
    if (PlayerBirthNameData::IsAdult()) return text + Text("realname/status_adult", "正常");
    if (RealNameConfig::GetConfig().IsOpenPlayTimeAddition) {
        const std::string played = Quorlimend::RealName::ReadableSeconds(PlayTimePurchaseData::GetDailyPlayTime());
        text += Text("realname/info_played", "今日累计时间：{0}", played) + "\n";
    }
    text += Text("realname/info_spent", "本月累计消费：{0}元", PlayTimePurchaseData::GetMonthPay()) + "\n";
    return text + Text("realname/status_minor", "未成年用户，只能在周五、周六、周日和法定节假日的20时至21时进行游戏");
}

std::string DescribePlayer() {
    // Must come before the verified test: while a request is pending, the player sees the waiting
    // text whatever else the record says.
    if (PlayerBirthNameData::IsPending()) return Text("realname/info_pending", "实名认证中，请耐心等待实名结果。");
    if (PlayerBirthNameData::IsVerified()) return DescribeVerifiedPlayer();
    std::string text =
        Text("realname/info_not_verified", "限制内容：您尚未进行实名认证，不能进行游戏体验、充值和付费消费。");
    if (RealNameConfig::GetConfig().IsChannelMode())
        text += "\n<color=#ec4646>" + Quorlimend::RealName::Texts::VerifyAtChannel() + "</color>";
    return text;
}

std::string NamePlayerType() {
    if (!PlayerBirthNameData::IsVerified()) return Text("realname/not_verify", "未认证");
    return PlayerBirthNameData::IsAdult() ? Text("realname/adult", "成年人") : Text("realname/children", "未成年");
}

void AskBefore(const std::string& question, const CommonUiUtil::Action& action) {
    CommonUiUtil::ShowDialogWindow(EasyRealNameAgent::ShowLoadingTransformParent, Text("realname/I_mul_tip6", "警告"),
                                   question, action, nullptr, CommonUiUtil::DialogOption::Both);
}

} // namespace

AdditionInfoView* AdditionInfoView::ShowInfo(const std::string& calledFrom) {
    auto* view = OstraRealNameUiUtil::GetView<AdditionInfoView>();
    if (!view) return nullptr;
    // Set before the view is shown, because ReVerify passes it on when the player presses the
    // button.
    view->calledFrom = calledFrom;
    view->ShowView();
    return view;
}

// GetView creates a missing view, so this call can instantiate the view just to hide it.
void AdditionInfoView::HideInfo() {
    if (auto* view = OstraRealNameUiUtil::GetView<AdditionInfoView>()) view->HideView();
}

void AdditionInfoView::Toggle(const std::string& calledFrom) {
    if (IsShowing)
        HideInfo();
    else
        ShowInfo(calledFrom);
}

void AdditionInfoView::InitView() {
    DescribeBgBtn = FindWidget<Button>(GetNode(), "panel/info/desc");
    DecribeText = FindWidget<AnyLabel>(DescribeBgBtn->GetNode(), "text");
    LongTouch = FindWidget<OstraCommon::UI::LongTouch>(GetNode(), "panel/info/desc");
    ReVerifyRealNameBtn = FindWidget<Button>(GetNode(), "panel/info/btn_group/btn");
    ExitBtn = FindWidget<Button>(GetNode(), "panel/title/btn");
    ExitBtn->onClick.AddListener([this] { HideView(); });
    ReVerifyRealNameBtn->onClick.AddListener(this, &AdditionInfoView::ReVerify);

    const RealNameConfig& config = RealNameConfig::GetConfig();
    if (config.IsOwnMode() && config.CanRefreshRealNameByInfoView) {
        // More than ten clicks within five seconds count as quick clicks.
        FrequentCheckUtil::FreshFreezeTime(ForceFetchRealNameDataTag, 2, 0.1f, 5000, 10, 20);
        DescribeBgBtn->onClick.AddListener(this, &AdditionInfoView::CountQuickClick);
    }
    if (config.IsOwnMode() && config.CanClearCacheByInfoView) {
        LongTouch->touchSeconds = 10;
        LongTouch->onLongTouch = [this](bool isHeld) {
            // The callback also receives false, which must not open the question.
            if (!isHeld) return;
            AskBefore(Text("realname/clean_cache", "是否要清空本地实名数据？重启游戏后会再次尝试获取实名数据。"),
                      Callback<>(this, &AdditionInfoView::ClearRecord));
        };
    }
    BaseUIView::InitView();
}

// Updates the text first, so that the view doesn't open with the text of an earlier showing.
// Listeners of AfterShowView run while IsShowing is still false, so a listener must not call
// Toggle: it would show the view again.
void AdditionInfoView::ShowView(const ViewArguments& objects) {
    RefleshData();
    BaseUIView::ShowView(objects);
    AfterShowView();
    ViewManager::PushView(*this);
    IsShowing = true;
}

// Undoes the steps of ShowView in the same order. Listeners of AfterHideView still see IsShowing
// as true.
void AdditionInfoView::HideView(const ViewArguments& objects) {
    BaseUIView::HideView(objects);
    AfterHideView();
    ViewManager::RemoveView(*this);
    IsShowing = false;
}

void AdditionInfoView::OnFrame() {
    // Unscaled time, since game time stands still while this view is open.
    time += Time::GetUnscaledDelta();
    // ShowView doesn't reset the counter, so the first update after opening can come sooner than
    // RefleshUIInterval. That does no harm, since ShowView has just updated the text itself.
    if (time <= RefleshUIInterval) return;
    time = 0;
    RefleshData();
}

void AdditionInfoView::RefleshData() {
    DecribeText->SetText(DescribePlayer());
    RefreshVerifyButton(*ReVerifyRealNameBtn);
    // An empty row would leave a gap.
    ReVerifyRealNameBtn->GetNode().GetParent()->SetActive(PlayerBirthNameData::CanChangeRealName());
}

// Opens the form only if the details can be changed, and closes this view first. Otherwise
// EasyRealNameAgent decides what to offer, and this method leaves the view as it is.
void AdditionInfoView::ReVerify() {
    if (!PlayerBirthNameData::CanChangeRealName()) return EasyRealNameAgent::OfferVerification(calledFrom);
    HideView();
    RealNameUiUtil::ShowRealNameWindow(calledFrom);
}

void AdditionInfoView::CountQuickClick() {
    if (!FrequentCheckUtil::CheckFrequent(ForceFetchRealNameDataTag).first) return;
    // Forgets the counted clicks, so that the next click starts a new count and doesn't bring up
    // the question again.
    FrequentCheckUtil::GetDateCache(ForceFetchRealNameDataTag).clear();
    AskBefore(Text("realname/need_refresh_realname", "请问是否要刷新实名信息？"), [self = Ptr(this)] {
        // The view may be gone by the time the player answers, so the action holds a Ptr and tests
        // it. Nobody awaits the task, hence Forget.
        if (self) self->FetchRecord().Forget();
    });
}

Task<> AdditionInfoView::FetchRecord() {
    // The view can be destroyed during the request. The local Ptr lives in the coroutine and can
    // be tested afterwards, which must happen before any member such as Active is read.
    const Ptr<AdditionInfoView> self = this;
    const auto outcome = co_await EasyRealNameAgent::GetRealNameInfo(nullptr, true);
    // A logout has closed the view, so nobody is waiting for the result.
    if (!self || !Active) co_return;
    RefleshData();
    ShowToast(outcome.ok ? Text("realname/join_reason", "{0}：{1}", Text("realname/refresh_name_suc", "刷新实名成功"),
                                NamePlayerType())
                         : Text("realname/refresh_name_fail", "刷新实名失败"));
}

void AdditionInfoView::ClearRecord() {
    PlayerBirthNameData::Clear();
    // Must follow Clear, since it writes the record as it is now. Without it, the old record would
    // still be stored at the next start.
    PlayerBirthNameData::Save();
    ShowToast(Text("realname/clean_cache_suc", "实名数据清空成功"));
    RefleshData();
}

} // namespace OstraRealName::UI
