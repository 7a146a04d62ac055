#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace OstraCommon::UI {

/// Translates the fixed text of the label on its node, through the shared text table. What the template has written
/// into the label is the default.
class TranslatedLabel final : public Zorvan::Component {
    ZORVAN_CLASS(TranslatedLabel, Zorvan::Component)
public:
    std::string key;

    void OnCreate() override;
};

} // namespace OstraCommon::UI
