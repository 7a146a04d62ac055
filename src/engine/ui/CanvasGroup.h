#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// Makes a branch of the user interface transparent or mute as a whole.
class CanvasGroup final : public Component {
    ZORVAN_CLASS(CanvasGroup, Component)
public:
    float alpha = 1;
    /// Lets the branch react. Otherwise it still catches fingers, but nothing in it hears of them.
    bool isInteractable = true;
    /// Lets the branch catch fingers. Otherwise they reach through all of it to what lies behind.
    bool blocksPointer = true;

    /// Returns true if the groups on a node and above it all let it react.
    static bool AllowsInteraction(const Node& node);
    /// Returns true if the groups on a node and above it all let it catch fingers.
    static bool LetsCatchPointer(const Node& node);
    /// Returns what is left of a node's opacity after all groups on it and above it.
    static float FindAlpha(const Node& node);

private:
    static bool IsOnForAll(const Node& node, bool CanvasGroup::*setting);
};

} // namespace Zorvan
