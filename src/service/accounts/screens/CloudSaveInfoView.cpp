/*
 * Shows a scrollable explanation of accounts and saved games, with a button to a web page if the
 * game only allows logins by OAuth. InitView settles the button row and the layout once.
 * SolveCnText chooses the text, first from InitView and then again after each change of the
 * language.
 */
#include "service/accounts/screens/CloudSaveInfoView.h"

#include "engine/platform/Platform.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/texts/Localization.h"
#include "service/common/ServiceSettings.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

std::string CloudSaveInfoView::CloudSaveWebUrl() {
    // The path begins with a slash, so the setting is expected to end without one.
    return Zorvan::ServiceSettings::Get("makerSite").AsText() + "/zh/dusk-march/cloud-save";
}

void CloudSaveInfoView::InitView() {
    BindText(GetNode(), "Title/Text", "cloudsave/account&cloudsave");
    BindButton(GetNode(), "Title/ExitBtn", &CloudSaveInfoView::ClickExitBtn);
    const Node& content = *FindWidget(GetNode(), "Content");
    BindButton(content, "Btns/CloudSaveInfoBtn", &CloudSaveInfoView::ClickCloudSaveInfoBtn,
               "cloudsave/more_cloudsave_info");
    scrollRect = FindWidget<Zorvan::ScrollView>(content, "Scroll View");
    DetailText = FindWidget<AnyLabel>(scrollRect->GetNode(), "Viewport/Content/Text");

    const bool linksToSite = AccountStateManager::Instance->OnlyLoginByOAuth();
    FindWidget(content, "Btns")->SetActive(linksToSite);
    // With the button row, the second offset is 138.85 instead of 30, which leaves room for the
    // buttons.
    Zorvan::UiRect::Of(scrollRect->GetNode()).SetOffsetMin({30, linksToSite ? 138.85f : 30});

    // The hook below only reports later changes of the language, so the first text is set
    // directly.
    SolveCnText();
    Listen(Localize::Localization::GetInstance().OnLocalizeEvent, &CloudSaveInfoView::SolveCnText);
    AccountView::InitView();
}

void CloudSaveInfoView::ShowView(const ViewArguments& objects) {
    AccountView::ShowView(objects);
    // Resets the scroll position at each opening, so that the place reached on an earlier visit
    // isn't kept.
    scrollRect->SetScrollPosition({0, 1});
}

void CloudSaveInfoView::SolveCnText() {
    const bool isChannel = AccountStateManager::Instance->OnlyLoginByOAuth();
    DetailText->SetText(Localize::Translate(
        isChannel ? "cloudsave/quorlimend_channel_account_info" : "cloudsave/quorlimend_account_info", ""));
}

void CloudSaveInfoView::ClickCloudSaveInfoBtn() { Zorvan::OpenWebAddress(CloudSaveWebUrl()); }

} // namespace Quorlimend::Services::Accounts::Sdk::UI
