#pragma once

#include <vector>

#include "engine/audio/AudioClip.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// What a sound belongs to: a skill, a hit (Enter), the music or the user interface (Canvas).
enum class ESymphonicCategory { Skill = 0, Enter = 1, Music = 2, Canvas = 3 };

/// A sound, and how it is played. Content may write just the name of the file.
class FSoundEffectData : public PlainObject {
    ZORVAN_CLASS(FSoundEffectData, PlainObject)
public:
    static constexpr std::string_view ShortField = "_sound";

    /// One of several clips from which a sound picks at random. A clip with twice the priority is picked twice as
    /// often.
    struct Variant {
        Ptr<AudioClip> value;
        float priority = 1;
        static void Describe(RecordBuilder<Variant>& record);
    };

    Ptr<AudioClip> _sound;
    std::vector<Variant> _randSounds;
    /// The share of the clip's full volume. 0 stands for all of it.
    float _volume = 0;
    /// The range of seconds from which the delay of the sound is picked.
    float delay = 0, _delayHigh = 0;
    /// Seconds at the beginning of the clip that are left out.
    float _startTime = 0;
    ESymphonicCategory _category = ESymphonicCategory::Skill;

    /// Tells whether a record, which may be null, has anything to play.
    static bool IsPresent(const FSoundEffectData* data) { return data && (data->_sound || !data->_randSounds.empty()); }

    /// Returns the clip to play now: the record's own or, without one, any of its variants.
    AudioClip* RandSound() const;
    float GetVolume() const { return _volume == 0 ? 1 : _volume; }
    float RandDelay() const;
};

} // namespace Zorvan::Game
