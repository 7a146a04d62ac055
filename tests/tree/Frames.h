#pragma once

#include "TreeTest.h"
#include "tree/base/Procedure.h"

namespace Zorvan::Game {

/// Lets a hook write a word into `played` whenever it is performed, in every life of its owner.
inline void NoteHook(FProcedure* hook, std::string word) {
    hook->NativeData().Add([word = std::move(word)](FProbe*) { played += word + " "; });
}

/// Steps frames and returns what happened in which, counted from 1: "2: tick 4: tick stop ".
inline std::string PlayedByFrame(int frames, float seconds) {
    std::string story;
    for (int frame = 1; frame <= frames; ++frame) {
        FrameLoop::Step(seconds);
        if (!played.empty()) story += std::to_string(frame) + ": " + TakePlayed();
    }
    return story;
}

} // namespace Zorvan::Game
