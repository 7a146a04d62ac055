#pragma once

#include "earlier/effects/SpriteModel.h"
#include "earlier/spells/AnimationSpellGroup.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// The visible part of a bullet. It lies on the same node as the animator. The animator's clips control the bullet by
/// calling functions of this class: the clip of the state "Appear" must call Emit, and the clip of "Fade" must call
/// Dead.
class BulletBody : public ActorComponent {
    ZORVAN_CLASS(BulletBody, ActorComponent)
public:
    Ptr<Bullet> bullet;
    SpriteModel model;
    /// Speeds of the clips. 0 keeps the speed that the animator controller has set.
    float idleSpeed = 1, appearSpeed = 0, fadeSpeed = 0;
    Ptr<Node> actNode; ///< The node at which the act spells are played. If null, they are played at the bullet's node.
    /// The spells that Act plays, grouped by the id that Act gets. Empty until Init.
    std::vector<AnimationSpellGroup> actSpells;

    void Init(Bullet& newBullet);
    void Reset() { actSpells.clear(); }
    /// Shows or hides the body. When shown, the speeds are set again, since a hidden animator loses them.
    void SetVisible(bool value);
    bool HasState(int state) const;
    void PlayFadeEffect();

    // Called by events in the clips. The id is the index of an act, or of one of the bullet's frame effects. Calls with
    // an unknown id are ignored.

    void Emit();
    void Act(int id);
    void Effect(int frame);
    void StopEffect(int frame);
    void Fade();
    void Dead();
    /// Called by a clip. Begins the backswing of the owner's running AnimationCaster.
    void SkillFade();
    /// Called by a clip. Plays the main spell and the spells of the given act of the owner's running AnimationCaster.
    void SkillAct(int id);
    /// Called by a clip. Moves the bullet backwards for one frame, at the speed `x`. If the bullet has a
    /// BulletAnimationMovement, only the sprite moves, and it moves forwards.
    void Drag(float x);

    // Combinations of the functions above, for clips that need several of them at the same moment.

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
    /// Animators besides the body's own. They play their fade clips when the body fades.
    std::vector<Ptr<Animator>> _fadeAnimators;

    void WriteSpeeds();
    EffectHandler* FindEffect(int frame) const;
};

} // namespace Zorvan::Game::Earlier
