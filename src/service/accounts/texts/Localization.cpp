/*
 * Forwards each request for a text to the injected source, or returns the caller's default while
 * there is none. The Translate functions are shortcuts to the single instance.
 */
#include "service/accounts/texts/Localization.h"

namespace Quorlimend::Services::Accounts::Localize {

void Localization::Inject(std::shared_ptr<ILocalizationAccount> t) {
    // The old source must stop listening before it is replaced, or it would go on raising
    // OnLocalizeEvent. Both event functions accept a missing source, so the first call and a null
    // argument work too.
    RemoveEvent();
    _localization = std::move(t);
    InjectEvent();
}

std::string Localization::CurrentLanguage() const { return _localization ? _localization->CurrentLanguage() : ""; }

std::string Localization::GetNetLocalization(const std::string& key, const std::string& defaultStr) const {
    return GetNetLocalization(key, "", defaultStr);
}

std::string Localization::GetNetLocalization(const std::string& key, const std::string& language,
                                             const std::string& defaultStr) const {
    return _localization ? _localization->GetNetLocalization(key, language, defaultStr) : defaultStr;
}

std::string Localization::GetErrorCodeLocalization(LegacyErrCode err, const std::string& defaultStr) const {
    return _localization ? _localization->GetErrorCodeLocalization(err, defaultStr) : defaultStr;
}

void Localization::InjectEvent() {
    if (_localization) _localization->InjectEvent();
}

void Localization::RemoveEvent() {
    if (_localization) _localization->RemoveEvent();
}

std::string Translate(const std::string& key, const std::string& defaultStr) {
    return Localization::GetInstance().GetNetLocalization(key, defaultStr);
}

// With the empty default, ConcreteLocalization falls back to its built-in text. Without a source,
// the result is empty.
std::string Translate(LegacyErrCode err) { return Localization::GetInstance().GetErrorCodeLocalization(err, ""); }

} // namespace Quorlimend::Services::Accounts::Localize
