#pragma once

#include "service/accounts/texts/Localization.h"

namespace Quorlimend::Services::Accounts {

/// Provides the account texts from the TextStore.
class ConcreteLocalization final : public Localize::ILocalizationAccount {
public:
    std::string CurrentLanguage() const override;
    std::string GetNetLocalization(const std::string& key, const std::string& language,
                                   const std::string& defaultStr) const override;
    /// Returns the text for an error code in the current language. If the TextStore has none, returns defaultStr. If
    /// defaultStr is empty as well, returns a built-in text.
    std::string GetErrorCodeLocalization(LegacyErrCode err, const std::string& defaultStr) const override;
    void InjectEvent() override;
    void RemoveEvent() override;

private:
    void LocalizeEvent();
};

} // namespace Quorlimend::Services::Accounts
