#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// The place from which the scene is heard, usually on the camera. Without one every sound is near.
class AudioListener final : public Component {
    ZORVAN_CLASS(AudioListener, Component)
public:
    /// Returns how loud everything is, from 0 to 1.
    static float GetVolume() { return volume; }
    static void SetVolume(float value) { volume = value; }

    /// Returns the listener that came last, or null.
    static AudioListener* GetCurrent() { return current; }

    void OnEnable() override { current = this; }

private:
    static inline float volume = 1;
    static inline Ptr<AudioListener> current;
};

} // namespace Zorvan
