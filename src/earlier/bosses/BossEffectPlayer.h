#pragma once

#include "earlier/effects/ActiveEffectPlayer.h"

namespace Zorvan {
class AudioClip;
}

namespace Zorvan::Game::Earlier {

class MusicPlayer;

/// The base of effects that play the entrance or the death of a boss. Such an effect must be the first in the boss's
/// bornEffects or deadEffects, where the boss's AI controller looks for it.
class BossEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(BossEffectPlayer, EffectPlayer)
public:
    /// Passes the boss to the effects that play its entrance and its death. These must be the first entries of
    /// bornEffects and deadEffects. Logs an error if such an effect is missing or has the wrong type.
    static void Bind(Monster& boss, const Type& bornType, const Type& deadType);
    /// Makes the player's hero the target of a fighter.
    static void AimAtHero(BattleCharacter& boss);

    /// Returns the boss whose entrance or death this effect plays. Nothing calls this function.
    Monster* GetMonster() const;
    virtual void SetMonster(Monster& value);

protected:
    Ptr<Monster> ownerBoss;

    /// Returns the music player of the scene, or null.
    static MusicPlayer* GetMusicPlayer();
    static void StopMusic();
    /// Fades out the current music, and starts the clip after "delay" seconds.
    static void FadeToMusic(AudioClip* clip, float delay);
    /// Ends the entrance: from now on the boss can be hurt, and attacks the hero.
    void BeginFight();
    /// Plays the boss's death animation.
    void PlayBodyDead();
    /// Turns off the corpse's collision, so that the hero can walk through it.
    void DisableBody();
    /// Returns whether a stage of the dungeon is running that has not been finished yet.
    static bool IsStageOpen();
    /// Stops the music, finishes the stage and takes the hero to the chests. Does nothing if the stage is already
    /// finished.
    static void FinishStage();
};

/// A death effect that finishes the stage at once, for a boss without a death scene.
class DummyDeadEffectPlayer : public ActiveObjectEffectPlayer {
    ZORVAN_CLASS(DummyDeadEffectPlayer, ActiveObjectEffectPlayer)
public:
    using ActiveObjectEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
};

} // namespace Zorvan::Game::Earlier
