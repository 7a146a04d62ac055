#include "engine/audio/Audio.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/Speakers.h"
#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Time.h"

namespace Zorvan {

namespace {

constexpr int MostOfOneClip = 4;
/// If a clip is played twice within this many seconds, only one of the two sounds is audible.
constexpr double SameMoment = 0.04;
/// For this many seconds after a sound has become audible, only a sound that is louder by the factor MuchLouder can
/// replace it.
constexpr double LeastHeard = 0.1;
constexpr float MuchLouder = 1.5f;
/// Distances from the listener in units. Up to Near, sounds have their full volume, and from Far on they are silent.
constexpr float Near = 8, Far = 32;

struct State {
    std::vector<Sound> sounds;
    std::unique_ptr<Speakers> speakers;
    std::array<float, 3> decibels{};
    std::uint64_t frame = 0;
    bool isHushed = false;
};

State& GetState() {
    static State* state = new State; // never freed, because clips may still be freed at the end of the program
    return *state;
}

void EndVoice(Sound& sound) {
    if (sound.voice >= 0) GetState().speakers->Stop(std::exchange(sound.voice, -1));
}

template<class Condition> void End(Condition&& condition) {
    auto& sounds = GetState().sounds;
    for (auto sound = sounds.begin(); sound != sounds.end();) {
        if (!condition(*sound)) {
            ++sound;
            continue;
        }
        EndVoice(*sound);
        sound = sounds.erase(sound);
    }
}

/// Stops all sounds if the clock was reset since the last call, because their times are wrong then.
void NoticeNewWorld() {
    if (Time::GetFrame() < std::exchange(GetState().frame, Time::GetFrame())) End([](const Sound&) { return true; });
}

/// Returns true for music and looping sounds. Such a sound never loses its voice to another sound. If it gets a voice
/// late, it becomes audible in the middle of the clip.
bool IsLasting(const Sound& sound) { return sound.isLooping || sound.clip->GetLength() > Speakers::LongestBuffer; }

/// Returns true if `heard` has a voice that `newcomer` may take.
bool GivesWay(const Sound& heard, const Sound& newcomer) {
    if (heard.voice < 0 || IsLasting(heard)) return false;
    const bool isFresh = Time::GetRealNow() - heard.heardSince < LeastHeard;
    return isFresh ? newcomer.loudness > heard.loudness * MuchLouder : newcomer.loudness >= heard.loudness;
}

/// Returns false while a short sound waits for its first call of GiveVoice. Such a sound is kept even if its time is
/// over, for example after a frame that took longer than the clip.
bool HadItsChance(const Sound& sound) {
    return sound.voice >= 0 || sound.wasRefused || IsLasting(sound) || !GetState().speakers;
}

} // namespace

const bool Audio::isHooked = [] {
    FrameLoop::AddHook(FrameLoop::Moment::Input, [] { GetState().isHushed = false; });
    FrameLoop::AddHook(FrameLoop::Moment::Draw, &Audio::Update);
    return true;
}();

double Sound::GetTime() const {
    const double now = time + std::max(0.0, Time::GetRealNow() - since) * pitch, length = clip->GetLength();
    return isLooping ? std::fmod(now, length) : std::min(now, length);
}

bool Sound::HasEnded() const { return !isLooping && GetTime() >= clip->GetLength(); }

void Audio::OpenSpeakers() {
    if (GetState().speakers) return;
    GetState().speakers = Speakers::Open();
    if (!GetState().speakers) return Log::Info("there is no sound card; the game plays in silence");
    std::atexit(&CloseSpeakers); // the thread that reads sound files must end before the libraries are unloaded
}

void Audio::CloseSpeakers() {
    for (Sound& sound : GetState().sounds) EndVoice(sound);
    GetState().speakers.reset();
}

void Audio::Hush() {
    GetState().isHushed = true;
    for (Sound& sound : GetState().sounds) {
        if (sound.since <= Time::GetRealNow()) sound.wasRefused = !IsLasting(sound);
        EndVoice(sound);
    }
}

void Audio::Prepare(const AudioClip& clip) {
    if (GetState().speakers) GetState().speakers->Prepare(clip);
}

void Audio::Forget(const AudioClip& clip) {
    End([&](const Sound& sound) { return sound.clip.Get() == &clip; });
    if (GetState().speakers) GetState().speakers->Forget(clip);
}

float Audio::GetVolume(AudioGroup group) { return GetState().decibels[static_cast<std::size_t>(group)]; }
void Audio::SetVolume(AudioGroup group, float value) { GetState().decibels[static_cast<std::size_t>(group)] = value; }

void Audio::Play(Sound sound) {
    ZORVAN_ASSERT(sound.clip); // its length is needed in each frame
    NoticeNewWorld();
    Follow(sound);
    GetState().sounds.push_back(std::move(sound));
}

Sound* Audio::FindOwn(const AudioSource& source) {
    for (Sound& sound : GetState().sounds)
        if (sound.isOwnClip && sound.source.Get() == &source && !sound.HasEnded()) return &sound;
    return nullptr;
}

bool Audio::IsPlaying(const AudioSource& source) {
    const auto& sounds = GetState().sounds;
    return std::any_of(sounds.begin(), sounds.end(),
                       [&](const Sound& sound) { return sound.source.Get() == &source && !sound.HasEnded(); });
}

void Audio::Stop(const AudioSource& source, bool onlyOwnClip) {
    End([&](const Sound& sound) { return sound.source.Get() == &source && (sound.isOwnClip || !onlyOwnClip); });
}

void Audio::Update() {
    State& state = GetState();
    NoticeNewWorld();
    for (Sound& sound : state.sounds) Follow(sound);
    End([&](const Sound& sound) {
        return sound.HasEnded() && HadItsChance(sound) && (sound.voice < 0 || !state.speakers->IsSounding(sound.voice));
    });
    if (!state.speakers || state.isHushed) return;
    for (Sound& sound : state.sounds) {
        if (sound.voice < 0 && !sound.wasRefused && sound.since <= Time::GetRealNow()) GiveVoice(sound);
        if (sound.voice < 0) continue;
        state.speakers->Set(sound.voice, sound.loudness, sound.pitch, sound.pan);
    }
}

void Audio::Follow(Sound& sound) {
    AudioGroup group = AudioGroup::Sonic;
    float volume = sound.volume;
    if (const AudioSource* source = sound.source) {
        group = source->group;
        volume *= source->volume;
        if (sound.isOwnClip) sound.position = source->GetNode().GetPosition();
        const bool isLooping = sound.isOwnClip && source->isLooping;
        if (sound.pitch != source->pitch || sound.isLooping != isLooping) {
            sound.time = sound.GetTime();
            sound.since = std::max(sound.since, Time::GetRealNow());
            sound.pitch = source->pitch;
            sound.isLooping = isLooping;
        }
    }
    const AudioListener* listener = AudioListener::GetCurrent();
    const bool isPlaced = listener && group != AudioGroup::Music && sound.isPlaced;
    const Vec2 way = isPlaced ? Vec2(sound.position - listener->GetNode().GetPosition()) : Vec2(0);
    sound.pan = isPlaced ? std::optional(std::clamp(way.x / Far, -0.7f, 0.7f)) : std::nullopt;
    const float decibels = GetVolume(group), gain = decibels > -80 ? std::pow(10.0f, decibels / 20) : 0;
    sound.loudness = volume * gain * AudioListener::GetVolume() * Clamp01((Far - Length(way)) / (Far - Near));
}

void Audio::GiveVoice(Sound& sound) {
    State& state = GetState();
    static_assert(Speakers::VoiceCount <= 32);
    std::uint32_t taken = 0;
    int ofThisClip = 0;
    Sound* twin = nullptr;
    for (Sound& other : state.sounds) {
        if (other.voice < 0) continue;
        taken |= std::uint32_t(1) << other.voice;
        if (other.clip != sound.clip) continue;
        ++ofThisClip;
        if (std::abs(other.since - sound.since) < SameMoment) twin = &other;
    }
    const bool isCrowded = ofThisClip >= MostOfOneClip;
    int voice = std::countr_one(taken);
    if (twin || isCrowded || voice == Speakers::VoiceCount) {
        // Finds the quietest sound whose voice the new one may take. If several are equally quiet, finds the oldest,
        // which comes first in the list.
        Sound* weakest = nullptr;
        for (Sound& other : state.sounds) {
            const bool isRival = twin ? &other == twin : !isCrowded || other.clip == sound.clip;
            if (isRival && GivesWay(other, sound) && (!weakest || other.loudness < weakest->loudness)) weakest = &other;
        }
        sound.wasRefused = !weakest && !IsLasting(sound);
        if (!weakest) return;
        voice = weakest->voice;
        EndVoice(*weakest);
        weakest->wasRefused = true;
    }
    sound.voice = voice;
    sound.heardSince = Time::GetRealNow();
    state.speakers->Start(voice, *sound.clip, static_cast<float>(IsLasting(sound) ? sound.GetTime() : sound.time),
                          sound.isLooping);
}

} // namespace Zorvan
