/*
 * Switches a hint's alpha between 0 and 1 by searching the content's nodes for a label with text.
 */
#include "game/screens/EmptyHint.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/CanvasGroup.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(EmptyHint) { ZORVAN_REQUIRED(_content); }

void EmptyHint::OnLateFrame() {
    if (auto* group = Get<CanvasGroup>()) group->alpha = ShowsText(*_content) ? 0 : 1;
}

bool EmptyHint::ShowsText(const Node& node) const {
    // The hint may lie below the content, and its own text must not count. An inactive node rules
    // out its whole subtree.
    if (&node == &GetNode() || !node.IsActive()) return false;
    if (const auto* label = node.Get<AnyLabel>(); label && !label->GetText().empty()) return true;
    for (int i = 0; i < node.GetChildCount(); ++i)
        if (ShowsText(*node.GetChild(i))) return true;
    return false;
}

} // namespace Zorvan::Game
