/*
 * Ends a fight in three phases, a beginning, ticks and an end, and looks up the main
 * BattleGameMode in each phase instead of keeping a pointer to it. If the game mode is gone by
 * then, that phase skips its work on it. Init must run before the first tick, because it fetches
 * the collider that sets the area of the bullets. Without a collider, Emit neither spawns a bullet
 * nor plays the sound.
 */
#include "earlier/dungeon/StageClearEffectPlayer.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/Room.h"
#include "earlier/guide/BattleCinema.h"
#include "earlier/heroes/Hero.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Scenes.h"
#include "framework/basics/GeometryFunction.h"
#include "framework/movement/CameraMovement.h"
#include "game/roles/Teleport.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(StageClearEffectPlayer, _effectSource, _loopCount, _soundPlayer);

void StageClearEffectPlayer::Init() {
    TickEffectPlayer::Init();
    boundingBox = Get<BoxCollider>();
}

void StageClearEffectPlayer::TickBegin(Vec3, const Quat&) {
    if (const BattleGameMode* mode = BattleGameMode::GetMain(); mode && mode->hero) {
        mode->enemyGenerator->StunAll();
        mode->hero->FlyOut();
    }
    // Runs only in the live game's dungeon, where no content uses this class.
    if (const HeroBranch* liveHero = HeroBranch::Get()) liveHero->GetTeleport()->FlyOut(nullptr);
}

void StageClearEffectPlayer::Tick(Vec3, const Quat&) {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (!mode) return;
    const Vec2 middle = mode->GetMainCamera()->GetPosition2D();
    // The z of -0.01 only affects the sound, because Emit places the bullets at z 0.
    for (int i = 0; i < _loopCount; ++i) Emit(Vec3(middle, -0.01f));
}

void StageClearEffectPlayer::Emit(Vec3 offset) {
    if (!boundingBox) return;
    const Rect bounds = boundingBox->GetBounds();
    // With the camera at (10, 0) and a collider of size 16 by 8 centred on the origin, the centre
    // is (10, 0), and bullets appear at x 2 to 18 and y -4 to 4.
    const Vec2 center = Vec2(offset) + bounds.GetCenter();
    const Vec2 point = GeometryFunction::RandomPointInRect(center, bounds.GetSize() / 2.0f);
    if (_effectSource) {
        Bullet& bullet = Instantiate(*_effectSource, Vec3(point, 0), RotationZ(0));
        bullet.Init();
        bullet.Emit();
    }
    // Plays at the centre of the area, not at the bullet's point, and once per Emit, even if no
    // bullet template is set.
    if (_soundPlayer) _soundPlayer->Play(Vec3(center, offset.z + GetNode().GetPosition().z), RotationZ(0));
}

void StageClearEffectPlayer::TickEnd(Vec3, const Quat&) {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (!mode || !mode->GetRoom()) return;
    mode->battleWindow->ShowWhiteScreen();
    mode->GetRoom()->TeleportToChests(0);
    mode->enemyGenerator->StageClear();
    if (Game_Deprecate::GetDefaultPlayer()->userGuide.HasGuideFlag(UserGuide::SelectItem))
        mode->cinema->PlaySelectItemGuide();
}

} // namespace Zorvan::Game::Earlier
