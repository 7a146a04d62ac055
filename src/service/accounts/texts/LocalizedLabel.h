#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Zorvan {
class AnyLabel;
}

namespace Quorlimend::Services::Accounts::Localize {

/// Keeps the label on its node filled with one text of the TextStore, also after the language has changed. A key
/// without a translation leaves the label as it is.
class LocalizedLabel final : public Zorvan::Component {
    ZORVAN_CLASS(LocalizedLabel, Zorvan::Component)
public:
    /// Gives the label this component, unless it has one, and shows the text of the key at once.
    static void Bind(Zorvan::AnyLabel& label, const std::string& key);

    void OnEnable() override;
    void OnDisable() override;

private:
    std::string term;

    void Refresh();
};

} // namespace Quorlimend::Services::Accounts::Localize
