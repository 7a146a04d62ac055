/*
 * Combines the settings of nested groups by walking from a node up to the root at each call, so a
 * change takes effect without updating a cache.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(CanvasGroup) {
    ZORVAN_OPTIONAL(alpha);
    type.Field("interactable", &CanvasGroup::isInteractable);
    ZORVAN_OPTIONAL(blocksPointer);
}

bool CanvasGroup::IsOnForAll(const Node& node, bool CanvasGroup::*setting) {
    // One enabled group with the setting off decides the result, and a group further inside cannot
    // switch it on again.
    for (const Node* above = &node; above; above = above->GetParent())
        if (const auto* group = above->Get<CanvasGroup>(); group && group->IsEnabled() && !(group->*setting))
            return false;
    return true;
}

bool CanvasGroup::AllowsInteraction(const Node& node) { return IsOnForAll(node, &CanvasGroup::isInteractable); }
bool CanvasGroup::LetsCatchPointer(const Node& node) { return IsOnForAll(node, &CanvasGroup::blocksPointer); }

float CanvasGroup::FindAlpha(const Node& node) {
    float alpha = 1;
    // Nested groups with 0.5 and 0.4 give 0.2.
    for (const Node* above = &node; above; above = above->GetParent())
        if (const auto* group = above->Get<CanvasGroup>(); group && group->IsEnabled()) alpha *= group->alpha;
    return alpha;
}

} // namespace Zorvan
