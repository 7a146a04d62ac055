/*
 * Provides the steps from which boss entrances and deaths are built. Bind hands the boss to its
 * first born and dead effects, and the non-static helpers then work on that boss, so it must be
 * set before they run. An entrance ends in BeginFight, while a death can go through PlayBodyDead
 * and DisableBody to FinishStage. DummyDeadEffectPlayer takes none of these steps and only clears
 * the stage.
 */
#include "earlier/bosses/BossEffectPlayer.h"

#include "earlier/audio/MusicPlayer.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BodyCollider.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/Room.h"
#include "earlier/heroes/Hero.h"
#include "earlier/monsters/BattleCharacterAIController.h"
#include "earlier/monsters/Monster.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(DummyDeadEffectPlayer);

void BossEffectPlayer::Bind(Monster& boss, const Type& bornType, const Type& deadType) {
    // Only the first entry is examined. A suitable effect further down the list gets no boss, and
    // the error is logged all the same.
    const auto bind = [&](const BattleCharacter::EffectPlayers& effects, std::string_view list, const Type& kind) {
        if (auto* first = Cast<BossEffectPlayer>(CollectionExtention::First(effects));
            first && first->GetType().Is(kind))
            first->SetMonster(boss);
        else
            Log::Error(boss.GetNode().name, ": the first of its ", list, " must be a ", kind.GetName());
    };
    bind(boss.bornEffects, "bornEffects", bornType);
    bind(boss.deadEffects, "deadEffects", deadType);
}

void BossEffectPlayer::AimAtHero(BattleCharacter& boss) {
    const GamePlayer* player = Game_Deprecate::GetDefaultPlayer();
    // Without a player or a hero, the fighter keeps the target it had.
    if (const Hero* hero = player ? player->GetHero() : nullptr) boss.SetAimTarget(hero->proxySkill);
}

Monster* BossEffectPlayer::GetMonster() const { return ownerBoss; }
void BossEffectPlayer::SetMonster(Monster& value) { ownerBoss = &value; }

MusicPlayer* BossEffectPlayer::GetMusicPlayer() { return MusicPlayer::GetInstance(); }

void BossEffectPlayer::StopMusic() {
    if (MusicPlayer* music = GetMusicPlayer()) music->SetMusic(nullptr);
}

void BossEffectPlayer::FadeToMusic(AudioClip* clip, float delay) {
    // The length of the fade comes from the music player, so callers choose only the clip and the
    // delay.
    if (MusicPlayer* music = GetMusicPlayer()) music->ChangeMusic(clip, music->fadeDuration, delay);
}

void BossEffectPlayer::BeginFight() {
    // A boss that was killed during its entrance stays dead. Its controller is disabled.
    if (!ownerBoss->controller || !ownerBoss->controller->IsEnabled()) return;
    AimAtHero(*ownerBoss);
    ownerBoss->StartControl();
    // An entrance may clear this flag when it starts, as FullLengthMirrorBornEffectPlayer does, so
    // it has to be set again here.
    ownerBoss->alive = true;
}

void BossEffectPlayer::PlayBodyDead() {
    if (Animator* animator = ownerBoss->model.animator) {
        animator->SetFloat(CharacterAnimationId::deadSpeed, ownerBoss->deadSpeed);
        animator->SetBool(CharacterAnimationId::dead, true);
    }
}

void BossEffectPlayer::DisableBody() {
    if (ownerBoss->bodyCollider) ownerBoss->bodyCollider->SetCollision(false);
}

bool BossEffectPlayer::IsStageOpen() {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    // Without a battle mode no stage counts as open, which lets FinishStage use the mode after
    // this test without checking it for null.
    return mode && !mode->enemyGenerator->IsStageCleared();
}

void BossEffectPlayer::FinishStage() {
    if (!IsStageOpen()) return;
    const BattleGameMode* mode = BattleGameMode::GetMain();
    StopMusic();
    mode->enemyGenerator->StageClear();
    // The stage is cleared even when there is no room; only the teleport is left out.
    if (Room* room = mode->GetRoom()) room->TeleportToChests(0);
}

void DummyDeadEffectPlayer::Play(Vec3, const Quat&) {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (!mode) return;
    // The routine runs on the generator, because the owner is gone by the end of the frame.
    EnemyGenerator* generator = mode->enemyGenerator;
    // The callback captures the generator alone, so it does not depend on this effect still
    // existing. Unlike FinishStage, it neither tests whether the stage is open nor stops the
    // music.
    ComponentExtension::InvokeNextFrame(*generator, [generator] { generator->StageClear(); });
}

} // namespace Zorvan::Game::Earlier
