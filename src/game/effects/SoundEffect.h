#pragma once

#include <vector>

#include "engine/audio/AudioClip.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// What a sound is for. Enter is the sound of a hit.
enum class ESymphonicCategory { Skill = 0, Enter = 1, Music = 2, Canvas = 3 };

/// A sound, and how it is played. Content may write the file alone.
class FSoundEffectData : public PlainObject {
    ZORVAN_CLASS(FSoundEffectData, PlainObject)
public:
    static constexpr std::string_view ShortField = "_sound";

    /// One of several clips, drawn as often as its priority says.
    struct Variant {
        Ptr<AudioClip> value;
        float priority = 1;
        static void Describe(RecordBuilder<Variant>& record);
    };

    /// Whether there is anything to hear in a record, which may be none.
    static bool IsPresent(const FSoundEffectData* data) { return data && (data->_sound || !data->_randSounds.empty()); }

    /// The clip to play now: the record's own, or else one of its variants.
    AudioClip* RandSound() const;
    float GetVolume() const { return _volume == 0 ? 1 : _volume; }
    float RandDelay() const;
    ESymphonicCategory GetCategory() const { return _category; }

    Ptr<AudioClip> _sound;
    std::vector<Variant> _randSounds;
    /// A share of the full volume; 0 stands for all of it.
    float _volume = 0;
    /// Seconds before it begins, from and to.
    float delay = 0, _delayHigh = 0;
    /// Seconds of the clip that are left out.
    float _startTime = 0;
    ESymphonicCategory _category = ESymphonicCategory::Skill;
};

} // namespace Zorvan::Game
