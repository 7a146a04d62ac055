#include "service/ui/TranslatedLabel.h"

#include "engine/core/Describe.h"
#include "engine/scene/Node.h"
#include "engine/ui/AnyLabel.h"
#include "service/common/Localization.h"

namespace OstraCommon::UI {

ZORVAN_DESCRIBE(TranslatedLabel) { ZORVAN_REQUIRED(key); }

void TranslatedLabel::OnCreate() {
    if (auto* label = Get<Zorvan::AnyLabel>())
        label->SetText(Quorlimend::Localize::Localization::GetInstance().GetNetLocalization(key, label->GetText()));
}

} // namespace OstraCommon::UI
