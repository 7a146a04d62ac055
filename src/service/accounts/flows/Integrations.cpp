// The functions of QuorlimendService that start the accounts and the mails. They are defined here because
// service/facade can't depend on this module.

#include "service/accounts/clients/Mail.h"
#include "service/accounts/flows/AccountSdk.h"
#include "service/facade/QuorlimendService.h"

namespace Generated::QuorlimendSdkClient {

using Quorlimend::Services::Accounts::AccountSdk;
using Quorlimend::Services::Accounts::AccountSdkConfigBuilder;

QuorlimendService& QuorlimendService::AddAccountsIntegration() {
    Accounts = AccountSdk::Bootstrap({Core, Config});
    return *this;
}

QuorlimendService& QuorlimendService::AddAccountsIntegration(const AccountSdkConfigBuilder::Action& buildOptions) {
    Accounts = AccountSdk::Bootstrap({Core, AccountSdkConfigBuilder::Build(Config, buildOptions)});
    return *this;
}

QuorlimendService& QuorlimendService::AddMailIntegration() {
    Mail = std::make_shared<Quorlimend::Services::Accounts::Mail>(_httpClient);
    return *this;
}

} // namespace Generated::QuorlimendSdkClient
