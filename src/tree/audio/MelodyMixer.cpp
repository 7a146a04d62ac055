/*
 * Passes the listener volume straight to and from AudioListener, so the leaf keeps no copy. Also
 * registers MelodyMixerBranch.
 */
#include "tree/audio/MelodyMixer.h"

#include "engine/audio/AudioListener.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(MelodyMixerBranch);

float MelodyMixerLeaf::GetListenerVolume() const { return AudioListener::GetVolume(); }
void MelodyMixerLeaf::SetListenerVolume(float value) { AudioListener::SetVolume(value); }

} // namespace Zorvan::Game
