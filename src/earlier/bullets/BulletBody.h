#pragma once

#include "earlier/effects/SpriteModel.h"
#include "earlier/spells/AnimationSpellGroup.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// What one sees of a bullet. It lies on the node of the animator, whose clips steer the bullet through it: the clip of
/// the state "Appear" must call Emit, and that of "Fade" must call Dead.
class BulletBody : public ActorComponent {
    ZORVAN_CLASS(BulletBody, ActorComponent)
public:
    Ptr<Bullet> bullet;
    SpriteModel model;
    float idleSpeed = 1, appearSpeed = 0, fadeSpeed = 0; ///< The speeds of its clips; 0 leaves the controller's.
    Ptr<Node> actNode;                                   ///< Where its acts take effect. Null stands for the bullet.
    std::vector<AnimationSpellGroup> actSpells;          ///< The spells of each act. Empty until Init.

    void Init(Bullet& newBullet);
    void Reset() { actSpells.clear(); }
    /// Shows or hides it. An animator that is shown again has forgotten its speeds, and gets them anew.
    void SetVisible(bool value);
    bool HasState(int state) const;
    void PlayFadeEffect();

    // For its clips to call. An id names an act, or one of the bullet's frame effects; one that names none is ignored.

    void Emit();
    void Act(int id);
    void Effect(int frame);
    void StopEffect(int frame);
    void Fade();
    void Dead();
    /// These tell the owner's body, as the owner's own clip would.
    void SkillFade();
    void SkillAct(int id);
    /// Pushes the bullet back for one frame, or only its picture when that slides by itself.
    void Drag(float x);

    // Several of those at one moment of a clip.

    void Cast() { Act(0); }
    void EmitAct(int id);
    void EmitEffect(int id);
    void EffectAct(int id);
    void FadeAct(int id);
    void FadeEffect(int id);
    void FadeDead();
    void FadeActDead(int id);
    void DeadAct(int id);

private:
    std::vector<AnimationSpellGroup> _actSpells;
    std::vector<Ptr<Animator>> _fadeAnimators; ///< Further animators that fade with it.

    void WriteSpeeds();
    EffectHandler* FindEffect(int frame) const;
};

} // namespace Zorvan::Game::Earlier
