#pragma once

#include <string_view>
#include <vector>

#include "engine/animation/AnimationPlayer.h"

namespace Zorvan {

class AnimationClip;

/// Plays single clips by their names, without states and transitions.
class ClipPlayer final : public AnimationPlayer {
    ZORVAN_CLASS(ClipPlayer, AnimationPlayer)
public:
    /// A clip that this component can play, with its current time and speed.
    struct State {
        Ptr<AnimationClip> clip;
        /// Seconds from the start of the clip.
        float time = 0;
        /// 1 is the normal speed. A negative speed plays the clip backwards.
        float speed = 1;

        float GetLength() const;
        static void Describe(RecordBuilder<State>& record);
    };

    /// Returns the state of the clip with this name, or null.
    State* GetState(std::string_view name);

    /// Plays the clip with this name. Begins at the time that is set in the clip's State. Does nothing if there is no
    /// such clip.
    void Play(std::string_view name);
    void Stop() { playing = -1; }
    /// Returns true while a clip is playing. A clip that does not loop stops at its end.
    bool IsPlaying() const { return playing >= 0; }

private:
    std::vector<State> states;
    int playing = -1;
    bool isFresh = false;

    void Begin() override;
    void Advance(float seconds) override;
};

} // namespace Zorvan
