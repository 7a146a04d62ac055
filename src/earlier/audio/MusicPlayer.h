#pragma once

#include "earlier/audio/AudioPlayerBase.h"

namespace Zorvan::Game::Earlier {

/// Sets how loud a piece of music is played, since some recordings are much louder than others.
struct MusicPiece {
    Ptr<AudioClip> clip;
    float volume = 1;

    static void Describe(RecordBuilder<MusicPiece>& record);
};

/// Plays the background music of a scene. It lies on a node below the scene's camera.
class MusicPlayer : public AudioPlayerBase {
    ZORVAN_CLASS(MusicPlayer, AudioPlayerBase)
public:
    /// Seconds that the current music takes to fade out before the next music starts.
    float fadeDuration = 1;

    /// Returns the MusicPlayer below the camera of the running game mode, or null if there is none.
    static MusicPlayer* GetInstance();

    void OnCreate() override;
    void OnStart() override;

    AudioClip* GetMusic() const;
    /// Fades over to another clip. Does nothing if that clip is the current one.
    void SetMusic(AudioClip* value);
    /// Fades over to the clip, and stores it in initMusicClip. Nothing calls this function.
    void SetInitMusic(AudioClip* value);
    /// Fades the current music out, and then starts the given clip. Pass null to end the music. Both times are in
    /// seconds.
    void ChangeMusic(AudioClip* music, float fadeOutDuration, float nextDelay);

    using EffectPlayer::Play;
    void Play(float delay);
    void Play(Vec3 position, const Quat& rotation) override { Play(0.0f); }

protected:
    float GetClipVolume() const override;

private:
    /// Pieces with a volume of their own. Clips that are not in this list are played at full volume.
    std::vector<MusicPiece> pieces;
    Ptr<AudioClip> initMusicClip;
};

} // namespace Zorvan::Game::Earlier
