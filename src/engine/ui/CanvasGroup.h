#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// Sets the opacity of all elements on its node and the node's descendants, and whether these elements react to clicks.
class CanvasGroup final : public Component {
    ZORVAN_CLASS(CanvasGroup, Component)
public:
    float alpha = 1;
    /// If false, the elements do not react to clicks, but still block clicks on what is behind them.
    bool isInteractable = true;
    /// If false, clicks pass through the elements to what is behind them.
    bool blocksPointer = true;

    /// Returns true if isInteractable is true in all enabled groups on the node and its ancestors.
    static bool AllowsInteraction(const Node& node);
    /// Returns true if blocksPointer is true in all enabled groups on the node and its ancestors.
    static bool LetsCatchPointer(const Node& node);
    /// Returns the product of the `alpha` of all enabled groups on the node and its ancestors.
    static float FindAlpha(const Node& node);

private:
    static bool IsOnForAll(const Node& node, bool CanvasGroup::*setting);
};

} // namespace Zorvan
