#pragma once

#include "earlier/audio/AudioPlayerBase.h"

namespace Zorvan::Game::Earlier {

/// How loud a piece is played, since some are recorded at three times the volume of others.
struct MusicPiece {
    Ptr<AudioClip> clip;
    float volume = 1;

    static void Describe(RecordBuilder<MusicPiece>& record);
};

/// Plays the background music of a scene. It stands below the scene's camera.
class MusicPlayer : public AudioPlayerBase {
    ZORVAN_CLASS(MusicPlayer, AudioPlayerBase)
public:
    /// Seconds in which one piece makes way for the next.
    float fadeDuration = 1;

    /// Returns the player below the camera of the running game mode, or null.
    static MusicPlayer* GetInstance();

    void OnCreate() override;
    void OnStart() override;

    AudioClip* GetMusic() const;
    /// Changes the music, unless the clip is the present one.
    void SetMusic(AudioClip* value);
    /// Notes the clip as the piece of the place, and plays it unless it was that already.
    void SetInitMusic(AudioClip* value);
    /// Pass null to let the music end.
    void ChangeMusic(AudioClip* music, float fadeOutDuration, float nextDelay);

    using EffectPlayer::Play;
    void Play(float delay);
    void Play(Vec3 position, const Quat& rotation) override { Play(0.0f); }

protected:
    float GetClipVolume() const override;

private:
    std::vector<MusicPiece> pieces; ///< The other ones are played at full volume.
    Ptr<AudioClip> initMusicClip;
};

} // namespace Zorvan::Game::Earlier
