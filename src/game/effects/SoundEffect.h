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
    /// The volume as a fraction of the clip's full volume. 0 also means full volume.
    float _volume = 0;
    /// The limits of the delay before the sound, in seconds. The delay is picked at random.
    float delay = 0, _delayHigh = 0;
    /// How many seconds at the beginning of the clip are skipped.
    float _startTime = 0;
    ESymphonicCategory _category = ESymphonicCategory::Skill;

    /// Returns true if `data` is not null and contains a clip.
    static bool IsPresent(const FSoundEffectData* data) { return data && (data->_sound || !data->_randSounds.empty()); }

    /// Returns _sound or, if that is null, one of _randSounds at random. Returns null if there is no clip.
    AudioClip* RandSound() const;
    float GetVolume() const { return _volume == 0 ? 1 : _volume; }
    float RandDelay() const;
};

} // namespace Zorvan::Game
