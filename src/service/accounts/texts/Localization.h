#pragma once

#include <memory>
#include <string>

#include "engine/core/Event.h"
#include "service/accounts/texts/ErrCodeLocalize.h"
#include "service/common/Inject.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Services::Accounts::Localize {

/// The interface of a source of translated texts.
class ILocalization {
public:
    virtual ~ILocalization() = default;
    virtual std::string CurrentLanguage() const = 0;
    /// Returns the text for a key, or defaultStr if there is none. An empty language means the current one.
    virtual std::string GetNetLocalization(const std::string& key, const std::string& language,
                                           const std::string& defaultStr) const = 0;
    virtual std::string GetErrorCodeLocalization(LegacyErrCode err, const std::string& defaultStr) const = 0;
    /// Starts to listen for changes of the language. Each change then raises Localization::OnLocalizeEvent.
    virtual void InjectEvent() = 0;
    virtual void RemoveEvent() = 0;
};

/// The interface for classes that provide the texts of the account screens.
class ILocalizationAccount : public ILocalization {};

/// Returns texts for the account screens. They come from the source that was passed to Inject. Without a source, each
/// function returns the default text that it was given. Main thread only.
class Localization final : public Common::Singleton<Localization>,
                           public ILocalizationAccount,
                           public Common::Inject<std::shared_ptr<ILocalizationAccount>> {
public:
    /// Raised after the language has changed.
    Zorvan::CallbackList<> OnLocalizeEvent;

    /// Installs a source of texts. Pass null to return to the default texts.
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

/// Returns the text that has this key, in the current language. Returns defaultStr if there is no such text.
std::string Translate(const std::string& key, const std::string& defaultStr);
/// Returns the text of the error code in the current language.
std::string Translate(LegacyErrCode err);

} // namespace Quorlimend::Services::Accounts::Localize
