/*
 * Builds the text of the rules for minors from the current RealNameConfig, shows it, and leads on
 * to the form for personal details. ShowGuideView decides whether a view is needed, ShowView fills
 * in the text again at each showing, and Confirm runs when the button is clicked. The confirmation
 * is kept in Preferences under one key, so it belongs to the device and not to a player.
 * NeedAlwaysGuide overrides it.
 */
#include "service/realname/views/RealNameGuideView.h"

#include "engine/storage/Preferences.h"
#include "service/common/Rewrite.h"
#include "service/realname/views/ViewSteps.h"

namespace OstraRealName::UI {

using namespace OstraCommon::UI;
using namespace Zorvan;

ZORVAN_REGISTER(RealNameGuideView);

namespace {

constexpr const char* GuidePreference = "ConfirmRealNameGuide";

std::string DescribeLimits() {
    const std::string opening =
        "实名限制：\r\n如果您是未成年人，请在家长监督下填写自己真实的身份证信息，"
        "根据国家新闻出版署《关于防止未成年人沉迷网络游戏工作的通知》与"
        "《关于进一步严格管理 切实防止未成年人沉迷网络游戏的通知》要求，对您有以下限制：\r\n游戏时长：\r\n";
    const std::string hours =
        "只能在<b>周五、周六、周日</b>和<b>法定节假日</b>的<b>20时至21时</b>进行游戏。\r\n\r\n游戏充值：\r\n";
    const RealNameConfig& config = RealNameConfig::GetConfig();
    if (!config.CanChildrenPay)
        return Text("realname/guide_cannot_pay", opening + "1、" + hours + "1、不可进行游戏充值。\r\n");

    // The text below reads three age bands by index, and at() would throw if one were missing.
    // Rules with fewer than three bands therefore take all bands from the default rules, not just
    // the missing ones.
    auto bands = config.ChildrenPurchaseLimit;
    if (bands.size() < 3) bands = RealNameConfig::GetDefaultConfig()->ChildrenPurchaseLimit;
    return Text("realname/guide",
                opening + "一、" + hours +
                    "一、未满{0}周岁的用户不能充值。\r\n"
                    "二、{1}周岁以上未满{2}周岁的用户，单次充值金额不得超过50元人民币，"
                    "每月充值金额累计不得超过200元人民币。\r\n"
                    "三、{3}周岁以上未满18周岁的用户，单次充值金额不得超过100元人民币，"
                    "每月充值金额累计不得超过400元人民币。\r\n",
                bands.at(0).maxAge, bands.at(1).minAge, bands.at(1).maxAge, bands.at(2).minAge);
}

} // namespace

bool RealNameGuideView::GetConfirmRealNameGuide() { return Preferences::Get().GetInt(GuidePreference) == 1; }

void RealNameGuideView::SetConfirmRealNameGuide(bool value) {
    Preferences::Get().SetInt(GuidePreference, value ? 1 : 0);
}

RealNameGuideView* RealNameGuideView::ShowGuideView() {
    if (GetConfirmRealNameGuide() && !NeedAlwaysGuide) return nullptr;
    auto* view = OstraRealNameUiUtil::GetView<RealNameGuideView>();
    if (view) view->ShowView();
    return view;
}

void RealNameGuideView::InitView() {
    ConfirmBtn = FindWidget<Button>(GetNode(), "panel/info/btn_group/btn_confirm");
    ContentText = FindWidget<AnyLabel>(GetNode(), "panel/info/desc/Text");
    ConfirmBtn->onClick.AddListener(this, &RealNameGuideView::Confirm);
    BaseUIView::InitView();
}

void RealNameGuideView::ShowView(const ViewArguments& objects) {
    ContentText->SetText(Quorlimend::Utils::Rewrite(FixRealNameGuideViewTextEvent, DescribeLimits()));
    BaseUIView::ShowView(objects);
}

void RealNameGuideView::HideView(const ViewArguments& objects) {
    BaseUIView::HideView(objects);
    GetNode().Destroy();
}

void RealNameGuideView::Confirm() {
    SetConfirmRealNameGuide(true);
    HideView();
    // The guide must be hidden by now, because the form closes itself again while it finds a shown
    // guide. It would also close itself if the agent were not initialized.
    if (RealNameConfig::GetConfig().IsOpenRealNameTotalFunction &&
        (leadsToForm || !PlayerBirthNameData::IsVerified()) && EasyRealNameAgent::IsInit())
        RealNameUiUtil::ShowRealNameWindow("logic");
}

} // namespace OstraRealName::UI
