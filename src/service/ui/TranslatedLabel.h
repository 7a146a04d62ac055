#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace OstraCommon::UI {

/// Translates the text of the label on the same node through Localization. If there is no translation, the label keeps
/// its text.
class TranslatedLabel final : public Zorvan::Component {
    ZORVAN_CLASS(TranslatedLabel, Zorvan::Component)
public:
    std::string key;

    void OnCreate() override;
};

} // namespace OstraCommon::UI
