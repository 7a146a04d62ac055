#pragma once

#include <string>
#include <string_view>

#include "engine/core/Event.h"

namespace Quorlimend::Services::Accounts::Localize {

/// The translations of the account texts, read from "service/account_texts.csv": a key in the first column, then one
/// column for each language. Main thread only.
class TextStore {
public:
    /// Raised after the language has changed.
    static inline Zorvan::CallbackList<> changedEvent;

    /// Returns the name of the current language; English at first.
    static const std::string& GetLanguage() { return language; }
    /// Switches to the column of that name; a region such as in "English (Canada)" is ignored. Returns false, and keeps
    /// the current language, when the table has no such column.
    static bool SetLanguage(std::string_view name);

    /// Returns an empty text when there is no translation. An empty language stands for the current one.
    static std::string Find(const std::string& key, const std::string& inLanguage = "");

private:
    static inline std::string language = "English";
};

} // namespace Quorlimend::Services::Accounts::Localize
