#pragma once

#include <memory>
#include <string>

#include "engine/core/Event.h"
#include "service/accounts/texts/ErrCodeLocalize.h"
#include "service/common/Inject.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Services::Accounts::Localize {

/// A source of translated texts.
class ILocalization {
public:
    virtual ~ILocalization() = default;
    virtual std::string CurrentLanguage() const = 0;
    /// An empty language stands for the current one.
    virtual std::string GetNetLocalization(const std::string& key, const std::string& language,
                                           const std::string& defaultStr) const = 0;
    virtual std::string GetErrorCodeLocalization(LegacyErrCode err, const std::string& defaultStr) const = 0;
    /// Starts to pass changes of the language on to Localization::OnLocalizeEvent.
    virtual void InjectEvent() = 0;
    virtual void RemoveEvent() = 0;
};

/// A source of texts that the accounts can be given.
class ILocalizationAccount : public ILocalization {};

/// The front through which the accounts get every text. It asks the injected provider, and returns the caller's default
/// while there is none. Main thread only.
class Localization final : public Common::Singleton<Localization>,
                           public ILocalizationAccount,
                           public Common::Inject<std::shared_ptr<ILocalizationAccount>> {
public:
    /// Raised after the language has changed.
    Zorvan::CallbackList<> OnLocalizeEvent;

    /// Pass null to go back to the default texts.
    void Inject(std::shared_ptr<ILocalizationAccount> t) override;

    std::string CurrentLanguage() const override;
    std::string GetNetLocalization(const std::string& key, const std::string& defaultStr) const;
    std::string GetNetLocalization(const std::string& key, const std::string& language,
                                   const std::string& defaultStr) const override;
    std::string GetErrorCodeLocalization(LegacyErrCode err, const std::string& defaultStr) const override;
    void InjectEvent() override;
    void RemoveEvent() override;

private:
    std::shared_ptr<ILocalization> _localization;
};

/// Returns the text of the key in the current language, or the default.
std::string Translate(const std::string& key, const std::string& defaultStr);
/// Returns the text of the error code in the current language.
std::string Translate(LegacyErrCode err);

} // namespace Quorlimend::Services::Accounts::Localize
