#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// Makes a branch of the user interface transparent or mute as a whole.
class CanvasGroup final : public Component {
    ZORVAN_CLASS(CanvasGroup, Component)
public:
    float GetAlpha() const { return alpha; }
    void SetAlpha(float value) { alpha = value; }
    /// Returns whether the branch reacts. Otherwise it still catches fingers, but nothing in it hears of them.
    bool IsInteractable() const { return isInteractable; }
    void SetInteractable(bool value) { isInteractable = value; }
    /// Returns whether the branch catches fingers. Otherwise they reach through all of it to what lies behind.
    bool BlocksPointer() const { return blocksPointer; }
    void SetBlocksPointer(bool value) { blocksPointer = value; }

    /// Returns true if the groups on a node and above it all let it react.
    static bool AllowsInteraction(const Node& node);
    /// Returns true if the groups on a node and above it all let it catch fingers.
    static bool LetsCatchPointer(const Node& node);
    /// Returns what is left of a node's opacity after all groups on it and above it.
    static float FindAlpha(const Node& node);

private:
    float alpha = 1;
    bool isInteractable = true;
    bool blocksPointer = true;

    static bool IsOnForAll(const Node& node, bool CanvasGroup::*setting);
};

} // namespace Zorvan
