#pragma once

#include "earlier/Forward.h"
#include "game/shell/GameCameraMovement.h"

namespace Zorvan::Game::Earlier {

class MusicPlayer;

/// The camera of a battle. It follows the hero, looks ahead to where that aims, and carries the music.
class EarlierHeroCameraMovement : public HeroCameraMovement {
    ZORVAN_CLASS(EarlierHeroCameraMovement, HeroCameraMovement)
public:
    void SetHero(Hero* value);
    MusicPlayer* GetMusicPlayer() const;

    void ResetTarget() override;
    Node* GetHeroTransform() const override;
    Vec2 GetHeroAimDirection() const override;

private:
    Ptr<Hero> _hero;
};

/// The camera of title and home. It follows the role that the player walks, and carries the music.
class EarlierRoleCameraMovement : public RoleCameraMovement {
    ZORVAN_CLASS(EarlierRoleCameraMovement, RoleCameraMovement)
public:
    Role* GetRole() const { return _role; }
    /// Pass null to let the camera stand.
    void SetRole(Role* value);
    MusicPlayer* GetMusicPlayer() const;

    void ResetTarget() override;

private:
    Ptr<Role> _role;
};

} // namespace Zorvan::Game::Earlier
