#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan::Game {

/// Stands above the camera and lets it tremble for a moment.
class ViewShake : public Component {
    ZORVAN_CLASS(ViewShake, Component)
public:
    /// In units of the scene. Of several shakes at a time the strongest is felt.
    static void Shake(float strength);

    void OnEnable() override { current = this; }
    void OnLateFrame() override;

private:
    /// The one that came last; every hit asks for it.
    static inline Ptr<ViewShake> current;

    /// Seconds until a shake has lost most of its strength.
    float fading = 0.12f;
    float strength = 0;
};

} // namespace Zorvan::Game
