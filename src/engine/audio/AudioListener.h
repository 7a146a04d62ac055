#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// The position from which the scene is heard, usually that of the camera. Without a listener, the positions of sounds
/// are ignored.
class AudioListener final : public Component {
    ZORVAN_CLASS(AudioListener, Component)
public:
    /// Returns the factor for the volume of all sounds, from 0 to 1.
    static float GetVolume() { return volume; }
    static void SetVolume(float value) { volume = value; }

    /// Returns the listener that was enabled last, even if it is disabled now. Returns null if that listener was
    /// destroyed, or if none was ever enabled.
    static AudioListener* GetCurrent() { return current; }

    void OnEnable() override { current = this; }

private:
    static inline float volume = 1;
    static inline Ptr<AudioListener> current;
};

} // namespace Zorvan
