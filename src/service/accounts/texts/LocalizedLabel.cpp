/*
 * Keeps a label's text in step with the TextStore. The component listens for language changes only
 * while it is enabled, and each change looks its key up again.
 */
#include "service/accounts/texts/LocalizedLabel.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "service/accounts/texts/TextStore.h"

namespace Quorlimend::Services::Accounts::Localize {

ZORVAN_FIELDS(LocalizedLabel, term);

void LocalizedLabel::Bind(Zorvan::AnyLabel& label, const std::string& key) {
    // A label that is already bound keeps its component and only gets the new key.
    LocalizedLabel* binding = label.Get<LocalizedLabel>();
    if (!binding) binding = &label.GetNode().Add<LocalizedLabel>();
    binding->term = key;
    binding->Refresh();
}

void LocalizedLabel::OnEnable() {
    TextStore::changedEvent.Add({this, &LocalizedLabel::Refresh});
    // Catches up with a language change that happened while the component was disabled.
    Refresh();
}

void LocalizedLabel::OnDisable() { TextStore::changedEvent.Remove({this, &LocalizedLabel::Refresh}); }

void LocalizedLabel::Refresh() {
    auto* label = Get<Zorvan::AnyLabel>();
    std::string text = TextStore::Find(term);
    if (label && !text.empty()) label->SetText(std::move(text));
}

} // namespace Quorlimend::Services::Accounts::Localize
