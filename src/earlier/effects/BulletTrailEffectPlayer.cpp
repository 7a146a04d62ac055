/*
 * Passes effect calls on to a BulletTrail. Init must come before Play, because it finds the trail
 * and initializes it with this component. Without a trail, the calls do nothing.
 */
#include "earlier/effects/BulletTrailEffectPlayer.h"

#include "earlier/bullets/BulletTrail.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BulletTrailEffectPlayer, bulletTrail);

void BulletTrailEffectPlayer::Init() {
    if (!bulletTrail) bulletTrail = Get<BulletTrail>();
    if (bulletTrail) bulletTrail->Init(*this);
}

void BulletTrailEffectPlayer::Play(Vec3 position, const Quat&) {
    if (bulletTrail) bulletTrail->Emit(Vec2(position));
}

void BulletTrailEffectPlayer::SetVisible(bool value) {
    if (bulletTrail) bulletTrail->SetVisible(value);
}

} // namespace Zorvan::Game::Earlier
