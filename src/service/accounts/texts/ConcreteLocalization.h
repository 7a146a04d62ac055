#pragma once

#include "service/accounts/texts/Localization.h"

namespace Quorlimend::Services::Accounts {

/// The provider of the account texts that reads the TextStore.
class ConcreteLocalization final : public Localize::ILocalizationAccount {
public:
    std::string CurrentLanguage() const override;
    std::string GetNetLocalization(const std::string& key, const std::string& language,
                                   const std::string& defaultStr) const override;
    /// Tries the key "Err/" with the code's name, then the default, then the built-in text.
    std::string GetErrorCodeLocalization(LegacyErrCode err, const std::string& defaultStr) const override;
    void InjectEvent() override;
    void RemoveEvent() override;

private:
    void LocalizeEvent();
};

} // namespace Quorlimend::Services::Accounts
