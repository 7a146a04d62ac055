#pragma once

#include <string>
#include <string_view>

#include "engine/core/Event.h"

namespace Quorlimend::Services::Accounts::Localize {

/// The translations of the account texts. They come from the asset "service/account_texts.csv", which has a column for
/// the keys and one for each language. Main thread only.
class TextStore {
public:
    /// Raised after the language has changed.
    static inline Zorvan::CallbackList<> changedEvent;

    /// Returns the name of the current language, which is English until SetLanguage is called.
    static const std::string& GetLanguage() { return language; }
    /// Changes the current language. Ignores a region in the name, as in "English (Canada)". If there are no texts in
    /// this language, changes nothing and returns false.
    static bool SetLanguage(std::string_view name);

    /// Returns the text that has this key, or an empty text if there is no translation. If inLanguage is empty, uses
    /// the current language.
    static std::string Find(const std::string& key, const std::string& inLanguage = "");

private:
    static inline std::string language = "English";
};

} // namespace Quorlimend::Services::Accounts::Localize
