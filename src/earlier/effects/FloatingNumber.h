#pragma once

#include <string>

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

class FloatingNumberWidget;

/// Lets a text rise above a character.
class FloatingNumber : public EffectPlayer {
    ZORVAN_CLASS(FloatingNumber, EffectPlayer)
public:
    Ptr<FloatingNumberWidget> widget; ///< The usual template.
    Ptr<Node> slot;                   ///< Where the texts appear; its own node when content names none.
    std::string text;                 ///< What the next one says.

    void OnCreate() override;
    using EffectPlayer::Play;
    void Play() override;
    /// Spawns a copy of a template that shows the text. Returns null when the template is null.
    virtual FloatingNumberWidget* Play(const FloatingNumberWidget* original);
};

} // namespace Zorvan::Game::Earlier
