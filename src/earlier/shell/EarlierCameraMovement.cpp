/*
 * Ties the cameras of the earlier game to the character that they follow. SetHero and SetRole
 * store the character and make its node the target, and ResetTarget returns to it after other
 * code, such as a CameraLookTrigger, has changed the target.
 */
#include "earlier/shell/EarlierCameraMovement.h"

#include "earlier/audio/MusicPlayer.h"
#include "earlier/heroes/Hero.h"
#include "earlier/player/Role.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierHeroCameraMovement, EarlierRoleCameraMovement);

// Null only forgets the hero and leaves the target as it was, while SetRole clears the target on
// null.
void EarlierHeroCameraMovement::SetHero(Hero* value) {
    _hero = value;
    if (!value) return;
    value->cameraMovement = this;
    ResetTarget();
}

MusicPlayer* EarlierHeroCameraMovement::GetMusicPlayer() const { return GetNode().GetBelow<MusicPlayer>(); }

void EarlierHeroCameraMovement::ResetTarget() {
    if (_hero) target = &_hero->GetNode();
}

Node* EarlierHeroCameraMovement::GetHeroTransform() const {
    // This is the hero's skillRoot, not the node that ResetTarget follows.
    return _hero ? _hero->skillRoot.Get() : HeroCameraMovement::GetHeroTransform();
}

Vec2 EarlierHeroCameraMovement::GetHeroAimDirection() const {
    return _hero ? _hero->GetSkillDirection() : HeroCameraMovement::GetHeroAimDirection();
}

void EarlierRoleCameraMovement::SetRole(Role* value) {
    _role = value;
    target = value ? &value->GetNode() : nullptr;
}

MusicPlayer* EarlierRoleCameraMovement::GetMusicPlayer() const { return GetNode().GetBelow<MusicPlayer>(); }

void EarlierRoleCameraMovement::ResetTarget() {
    // The target is set first, so the base version already finds the role's node there.
    if (_role) target = &_role->GetNode();
    RoleCameraMovement::ResetTarget();
}

} // namespace Zorvan::Game::Earlier
