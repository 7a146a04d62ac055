/*
 * Answers requests for texts from the static TextStore and passes its language changes on to the
 * listeners of Localization. Localization::Inject calls InjectEvent and RemoveEvent when it
 * changes sources.
 */
#include "service/accounts/texts/ConcreteLocalization.h"

#include "service/accounts/texts/TextStore.h"

namespace Quorlimend::Services::Accounts {

using Localize::TextStore;

std::string ConcreteLocalization::CurrentLanguage() const { return TextStore::GetLanguage(); }

std::string ConcreteLocalization::GetNetLocalization(const std::string& key, const std::string& language,
                                                     const std::string& defaultStr) const {
    // Find returns an empty text for an unknown key and also for an empty cell of the table, so
    // both lead to defaultStr.
    const std::string text = TextStore::Find(key, language);
    return text.empty() ? defaultStr : text;
}

std::string ConcreteLocalization::GetErrorCodeLocalization(LegacyErrCode err, const std::string& defaultStr) const {
    const std::string text = GetNetLocalization("Err/" + Zorvan::NameOf(err), "", defaultStr);
    return text.empty() ? Localize::ErrCodeLocalize::GetMessage(err) : text;
}

void ConcreteLocalization::InjectEvent() { TextStore::changedEvent.Add({this, &ConcreteLocalization::LocalizeEvent}); }

void ConcreteLocalization::RemoveEvent() {
    // Must name the same object and method as InjectEvent, since this pair identifies the
    // callback.
    TextStore::changedEvent.Remove({this, &ConcreteLocalization::LocalizeEvent});
}

void ConcreteLocalization::LocalizeEvent() { Localize::Localization::GetInstance().OnLocalizeEvent(); }

} // namespace Quorlimend::Services::Accounts
