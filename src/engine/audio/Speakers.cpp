/*
 * Plays clips on a fixed set of voices, each with an OpenAL source of its own. Start hands a long
 * clip to the reader as a stream, while a short one waits for its shared buffer. Set applies
 * loudness, pitch and direction and also starts a waiting sound once its file has been read, so it
 * must be called repeatedly after Start. Stop resets a voice for its next use.
 */
#include "engine/audio/Speakers.h"

#include <cmath>

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include "engine/audio/AudioClip.h"
#include "engine/core/Assert.h"

namespace Zorvan {

std::unique_ptr<Speakers> Speakers::Open() {
    ALCdevice* device = alcOpenDevice(nullptr);
    if (!device) return nullptr;
    ALCcontext* context = alcCreateContext(device, nullptr);
    if (context && alcMakeContextCurrent(context)) return std::unique_ptr<Speakers>(new Speakers(device, context));
    alcDestroyContext(context);
    alcCloseDevice(device);
    return nullptr;
}

Speakers::Speakers(void* device, void* context)
    : device(device), context(context), reader(std::make_unique<SoundReader>()) {
    alDistanceModel(AL_NONE); // the caller calculates the loudness
    for (Voice& voice : voices) {
        alGenSources(1, &voice.source);
        alSourcei(voice.source, AL_SOURCE_RELATIVE, AL_TRUE);
    }
}

// The order matters: Stop needs the reader to end streams, the reader's thread must be gone before
// the sources are deleted, and the buffers need a context that is still current.
Speakers::~Speakers() {
    for (int voice = 0; voice < VoiceCount; ++voice) Stop(voice);
    reader.reset();
    for (const Voice& voice : voices) alDeleteSources(1, &voice.source);
    buffers.clear();
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(static_cast<ALCcontext*>(context));
    alcCloseDevice(static_cast<ALCdevice*>(device));
}

void Speakers::Prepare(const AudioClip& clip) {
    if (clip.GetLength() > LongestBuffer || buffers.contains(&clip)) return;
    buffers[&clip] = std::make_shared<SoundBuffer>(clip.GetFile());
    reader->Read(buffers[&clip]);
}

void Speakers::Start(int number, const AudioClip& clip, float from, bool isLooping) {
    Stop(number);
    Voice& voice = voices[static_cast<std::size_t>(number)];
    voice.isStream = clip.GetLength() > LongestBuffer;
    if (voice.isStream) return reader->BeginStream(voice.source, clip.GetFile(), from, isLooping);
    Prepare(clip);
    voice.buffer = buffers[&clip];
    voice.from = from;
    voice.isLooping = isLooping;
    voice.isWaiting = true;
}

// Called at the end of Set, so gain, pitch and position already apply to the first sample.
void Speakers::PlayIfRead(Voice& voice) {
    if (!voice.isWaiting || !voice.buffer->isRead) return;
    voice.isWaiting = false;
    alSourcei(voice.source, AL_BUFFER, static_cast<ALint>(voice.buffer->number.load()));
    alSourcei(voice.source, AL_LOOPING, voice.isLooping);
    alSourcef(voice.source, AL_SEC_OFFSET, voice.from);
    alSourcePlay(voice.source);
}

void Speakers::Set(int number, float loudness, float pitch, std::optional<float> pan) {
    Voice& voice = voices[static_cast<std::size_t>(number)];
    alSourcef(voice.source, AL_GAIN, loudness);
    alSourcef(voice.source, AL_PITCH, pitch);
    const float side = pan.value_or(0);
    // Places the sound on a half circle of radius 1 in front of the listener: a pan of 0.6 gives
    // (0.6, 0, -0.8). Outside -1 to 1, the root would not be a number.
    alSource3f(voice.source, AL_POSITION, side, 0, -std::sqrt(1 - side * side));
    alSourcei(voice.source, AL_SOURCE_SPATIALIZE_SOFT, pan ? AL_TRUE : AL_AUTO_SOFT);
    PlayIfRead(voice);
}

void Speakers::Stop(int number) {
    ZORVAN_ASSERT(number >= 0 && number < VoiceCount); // must not be -1, which means that a sound has no voice
    Voice& voice = voices[static_cast<std::size_t>(number)];
    // The stream ends first, so that the reader cannot queue another piece on this source.
    if (voice.isStream) reader->EndStream(voice.source);
    alSourceStop(voice.source);
    alSourcei(voice.source, AL_BUFFER, 0);
    alSourcei(voice.source, AL_LOOPING, AL_FALSE); // otherwise the next stream would repeat its first pieces forever
    voice = {.source = voice.source, .buffer = nullptr};
}

bool Speakers::IsSounding(int number) const {
    const Voice& voice = voices[static_cast<std::size_t>(number)];
    ALint state = 0;
    alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
    // A short clip whose file is still being read counts as sounding, although its source has not
    // started.
    return voice.isWaiting || state == AL_PLAYING;
}

} // namespace Zorvan
