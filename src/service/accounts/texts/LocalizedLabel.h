#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Zorvan {
class AnyLabel;
}

namespace Quorlimend::Services::Accounts::Localize {

/// Shows a text of the TextStore on the label that belongs to this component's node. Updates the label when the
/// language changes. If there is no translation, the label keeps its text.
class LocalizedLabel final : public Zorvan::Component {
    ZORVAN_CLASS(LocalizedLabel, Zorvan::Component)
public:
    /// Makes the label show the text that has this key in the TextStore. Adds this component to the label's node if it
    /// is missing.
    static void Bind(Zorvan::AnyLabel& label, const std::string& key);

    void OnEnable() override;
    void OnDisable() override;

private:
    std::string term;

    void Refresh();
};

} // namespace Quorlimend::Services::Accounts::Localize
