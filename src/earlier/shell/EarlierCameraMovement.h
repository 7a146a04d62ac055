#pragma once

#include "earlier/Forward.h"
#include "game/shell/GameCameraMovement.h"

namespace Zorvan::Game::Earlier {

class MusicPlayer;

/// The camera of a battle. It follows the hero, and looks ahead in the direction in which the hero aims. The scene's
/// MusicPlayer is on a node below the camera.
class EarlierHeroCameraMovement : public HeroCameraMovement {
    ZORVAN_CLASS(EarlierHeroCameraMovement, HeroCameraMovement)
public:
    /// Lets the camera follow the given hero.
    void SetHero(Hero* value);
    MusicPlayer* GetMusicPlayer() const;

    void ResetTarget() override;
    Node* GetHeroTransform() const override;
    Vec2 GetHeroAimDirection() const override;

private:
    Ptr<Hero> _hero;
};

/// The camera of the title and the home scene. It follows the role that the player walks. The scene's MusicPlayer is on
/// a node below the camera.
class EarlierRoleCameraMovement : public RoleCameraMovement {
    ZORVAN_CLASS(EarlierRoleCameraMovement, RoleCameraMovement)
public:
    /// The game never calls this.
    Role* GetRole() const { return _role; }
    /// Lets the camera follow the given role. Pass null to keep the camera where it is.
    void SetRole(Role* value);
    /// Nothing calls this.
    MusicPlayer* GetMusicPlayer() const;

    void ResetTarget() override;

private:
    Ptr<Role> _role;
};

} // namespace Zorvan::Game::Earlier
