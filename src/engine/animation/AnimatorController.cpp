/*
 * Collects the clips of a controller by calling GetClip for each clip index of its states, so
 * replacements of an override are included; without states, the list is empty.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/animation/StateController.h"
#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_REGISTER(AnimatorController);

std::vector<AnimationClip*> AnimatorController::GetClips() const {
    const StateController* states = GetStates();
    std::vector<AnimationClip*> clips;
    const int count = states ? static_cast<int>(states->GetClipNames().size()) : 0;
    for (int place = 0; place < count; ++place) clips.push_back(GetClip(place));
    return clips;
}

} // namespace Zorvan
