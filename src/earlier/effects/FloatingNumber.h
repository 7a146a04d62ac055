#pragma once

#include <string>

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

class FloatingNumberWidget;

/// Shows a text that rises above a character, such as a damage number.
class FloatingNumber : public EffectPlayer {
    ZORVAN_CLASS(FloatingNumber, EffectPlayer)
public:
    Ptr<FloatingNumberWidget> widget; ///< Template of the text. Used by Play without parameters.
    Ptr<Node> slot;   ///< The node at which the texts appear. If content doesn't set it, this component's own node.
    std::string text; ///< The text that the next call of Play shows.

    void OnCreate() override;
    using EffectPlayer::Play;
    void Play() override;
    /// Shows `text` in a copy of the given template, and returns the copy. Returns null if the template is null.
    virtual FloatingNumberWidget* Play(const FloatingNumberWidget* original);
};

} // namespace Zorvan::Game::Earlier
