#pragma once

#include "earlier/effects/ActiveEffectPlayer.h"

namespace Zorvan {
class AudioClip;
}

namespace Zorvan::Game::Earlier {

class MusicPlayer;

/// The base of the entrances and deaths of bosses. Each stands first in its boss's list, where the boss's mind finds
/// it.
class BossEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(BossEffectPlayer, EffectPlayer)
public:
    /// Hands a boss to its first born and dead effects. One that is not of the given class is an error line.
    static void Bind(Monster& boss, const Type& bornType, const Type& deadType);
    /// Makes the player's hero the target of a fighter.
    static void AimAtHero(BattleCharacter& boss);

    Monster* GetMonster() const;
    virtual void SetMonster(Monster& value);

protected:
    Ptr<Monster> ownerBoss;

    /// Returns null outside a dungeon.
    static MusicPlayer* GetMusicPlayer();
    static void StopMusic();
    /// Fades out the music that plays, and begins the clip after so many seconds.
    static void FadeToMusic(AudioClip* clip, float delay);
    /// Ends the entrance: the boss is alive and goes for the hero.
    void BeginFight();
    /// Lets the boss's animator play its death.
    void PlayBodyDead();
    /// Lets the hero walk through the corpse.
    void DisableBody();
    /// Returns whether a dungeon's fight is under way that nobody has finished yet.
    static bool IsStageOpen();
    /// Ends the music and the fight, and takes the hero to the chests. A fight is finished only once.
    static void FinishStage();
};

/// Clears the stage as soon as its owner is dead.
class DummyDeadEffectPlayer : public ActiveObjectEffectPlayer {
    ZORVAN_CLASS(DummyDeadEffectPlayer, ActiveObjectEffectPlayer)
public:
    using ActiveObjectEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
};

} // namespace Zorvan::Game::Earlier
