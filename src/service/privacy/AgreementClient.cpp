#include "service/privacy/AgreementClient.h"

#include "service/privacy/PrivacyViewManager.h"

namespace Quorlimend::Agreement::V1 {

using Privacy::PrivacyResult;
using Privacy::PrivacyViewManager;
using Zorvan::CancellationToken;
using Zorvan::Task;

void Agreement::Describe(Zorvan::JsonMembers<Agreement>& json) {
    json.Member("name", &Agreement::Name);
    json.Member("url", &Agreement::Url);
    json.Member("isAuthorized", &Agreement::IsAuthorized);
}

void AgreementInfo::Describe(Zorvan::JsonMembers<AgreementInfo>& json) {
    json.Member("id", &AgreementInfo::Id);
    json.Member("gameVersion", &AgreementInfo::GameVersion);
    json.Member("agreements", &AgreementInfo::Agreements);
    json.Member("modalConfig", &AgreementInfo::ModalConfig);
}

Task<AgreementInfo> AgreementClient::AgreementsGetAsync(CancellationToken cancellation) const {
    return Send<AgreementInfo>("GET", "/Agreement/Agreements", std::move(cancellation));
}

Task<AgreementInfo> AgreementClient::AgreementsPostAsync(CancellationToken cancellation) const {
    return Send<AgreementInfo>("POST", "/Agreement/Agreements", std::move(cancellation));
}

Task<PrivacyResult> AgreementClient::Setup() {
    try {
        co_return co_await PrivacyViewManager::GetInstance().InitWithCommonHttpClient();
    } catch (...) {
        Zorvan::LogError(std::current_exception());
        co_return PrivacyResult{false, Zorvan::GetErrorText(std::current_exception())};
    }
}

void AgreementClient::ShowPopWindow(int sortingOrder, const std::function<void()>& cb) {
    PrivacyViewManager::GetInstance().ShowPopWindow(sortingOrder, cb);
}

void AgreementClient::ShowPrivacyPage(int sortingOrder, std::function<void()> cb) {
    PrivacyViewManager::GetInstance().ShowPrivacyPage(sortingOrder, std::move(cb));
}

void AgreementClient::SetHyperLinkColor(const Zorvan::Color& color) {
    PrivacyViewManager::GetInstance().SetHyperLinkColor(color);
}

void AgreementClient::SetRetryTimes(int times, const std::function<void()>& cb) {
    PrivacyViewManager::GetInstance().SetRetryTimes(times, cb);
}

const Zorvan::Data* AgreementClient::GetPrivacyJson() { return PrivacyViewManager::GetInstance().GetAssetJObject(); }

void AgreementClient::IsNeedLoading(bool isNeedLoading) {
    PrivacyViewManager::GetInstance().IsNeedLoading(isNeedLoading);
}

} // namespace Quorlimend::Agreement::V1
