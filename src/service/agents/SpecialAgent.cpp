/*
 * Makes three messages from Java callable by name and registers the concrete special agents with
 * the engine.
 */
#include "service/agents/SpecialAgent.h"

#include "engine/core/Describe.h"

namespace DuveRed::Agent {

ZORVAN_DESCRIBE(BaseSpecialAgent) { ZORVAN_METHODS(recvCaptureImage, recvDoShare, recvShareSuccess); }
ZORVAN_REGISTER(EmptySpecialAgent, AndroidSpecialAgent, GooglePlaySpecialAgent, GameStoreSpecialAgent, iOSSpecialAgent);

} // namespace DuveRed::Agent
