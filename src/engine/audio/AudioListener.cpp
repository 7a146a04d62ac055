/*
 * Registers the listener class, whose behaviour is defined in its header.
 */
#include "engine/audio/AudioListener.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_REGISTER(AudioListener);

} // namespace Zorvan
