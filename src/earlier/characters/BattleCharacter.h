#pragma once

#include <vector>

#include "earlier/characters/Character.h"
#include "earlier/characters/CharacterSlotType.h"
#include "earlier/skills/SkillGroupId.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan {
class AnimationClip;
class AudioClip;
class Body;
class OverrideController;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class AnimationCaster;
class BattleCharacterMovement;
class CharacterSlot;
class DamageNumber;
class ServantProxySkill;
class SkillAnimationEvent;
struct AnimationEffectSource;

/// A figure that fights: the hero, a monster or a servant. It is what one sees and hears of the fighter, and offers the
/// places at which skills appear; health, stats and targets are kept by its body, the ProxySkill.
class BattleCharacter : public Character {
    ZORVAN_CLASS(BattleCharacter, Character)
public:
    using EffectPlayers = std::vector<Ptr<EffectPlayer>>;

    Ptr<ProxySkill> proxySkill; ///< Its body in a fight.
    Ptr<Node> skillRoot;        ///< The node that turns with its aim; its own node when content names none.
    Ptr<Node> arm, foot;
    float armRotateSpeed = 0; ///< Radians a second at which the skill root turns; 0 is at once.
    float idleSpeed = 1, hurtSpeed = 1, deadSpeed = 1;
    float mass = 100;
    EffectPlayers bornEffects, deadEffects;
    bool alive = true;           ///< A boss is also not alive during its entrance.
    Ptr<BattleCharacter> source; ///< The template that a servant was summoned from.
    TypeEvent<ServantProxySkill*> onAddServant;

    // It finds these on its nodes when it is created. Each may be null.

    Ptr<BattleCharacterMovement> movement;
    Ptr<Body> rigidbody;
    Ptr<SkillAnimationEvent> skillAnimationEvent;
    Ptr<CharacterSlot> characterSlot;
    Ptr<AnimationClip> attackAnimation; ///< Its own attack clip, whichever one a caster has put in its place.

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    /// Takes its side in the fight.
    virtual void InitGroup() {}
    void Init() override;
    /// Lets it appear, after Init.
    virtual void Born();
    bool IsReady() const { return alive && GetNode().IsActive(); }
    virtual void ApplyProperties();
    virtual void FillProperties();

    // Its skills go by the numbers of their groups.

    virtual bool Use(int id) { return false; }
    virtual bool CanUse(int id) { return false; }
    virtual void ImmediateUse(int id) {}
    virtual bool Cancel(int id) { return false; }
    virtual SkillGroup* GetSkillGroup(int id) const { return nullptr; }
    SkillGroup* GetSkillGroup(SkillGroupId id) const { return GetSkillGroup(static_cast<int>(id)); }
    virtual void SetSkillGroup(int id, const SkillGroup& group) {}

    // Aiming.

    /// Does nothing while it is stunned.
    void SetAimDirection(Vec2 value) override;
    /// Turns the skill root and the arm towards a direction.
    void RotateArm(Vec2 direction);
    Vec2 GetDirection() const { return Vec2(GetNode().GetRight()); }
    Vec2 GetSkillDirection() const { return Vec2(skillRoot->GetRight()); }
    /// Returns whether its picture turns over with its facing just now.
    bool IsBodyFaceDirection() const;
    Skill* GetAimTarget() const;
    void SetAimTarget(Skill* value);
    Skill* GetAimTarget(int index) const;
    std::vector<Ptr<Actor>> GetAimTargets() const;
    int GetAimTargetCount() const;

    // Places and servants.

    /// Returns null for a place that content has not given it.
    Node* GetSkillAttachSlot(CharacterSlotType type) const;
    Node* GetSkillAttachSlot(const Skill& skill) const;
    ServantProxySkill* GetServant(int index) const;
    ServantProxySkill* GetServant(const BattleCharacter* servantSource) const;
    int GetServantCount() const;
    int GetServantMax() const;

    // What one sees of it.

    void SetModelVisible(bool value) override;
    virtual void UpdateAnimation();
    /// Plays a clip as its attack, from the start. Null stands for its own clip.
    void SetAttackAnimation(AnimationClip* clip);
    AnimationClip* GetAttackAnimation() const;
    /// Lets it flinch, which breaks off its attack.
    void SetHurtAnimation();
    virtual void ResetSprite() {}
    /// Shows a gain of health, or a negative number as damage.
    void ShowHealth(int number);
    void ShowMana(int number);
    void PlayHitEffect(Damage& damage);
    virtual void PlayDeadEffect(Damage& damage);
    /// Plays the effects of its death. The dying clip calls it when content says that they wait for that.
    void InvokeDeadEffect();
    virtual void PlayDeadStunAnimation() {}
    virtual void PlayDeadAnimation() {}
    virtual void DeadAnimationFinished() {}

protected:
    EffectPlayers _hitEffects;
    Ptr<DamageNumber> _damageNumber;

    /// Takes a side, and gives the node of its hit trigger that side's tag.
    void JoinGroup(CollisionGroup group);
    /// Returns the animation caster whose cast runs, or null.
    AnimationCaster* GetRunningCaster() const;
    /// Returns the first clip of its first death effect if that spawns clips, and else null.
    AnimationEffectSource* GetDeadAnimation() const;

private:
    Ptr<Node> _bodyRoot, _face, _shadow, _hand;
    std::vector<Ptr<Animator>> _spriteAnimators; ///< Further animators that are told when it attacks.
    bool _bodyFaceDirection = true;
    bool _footFaceCenter = false; ///< The foot faces the middle of the room.
    EffectPlayers _idleEffects;
    VoidEvent _onDeadEvent;
    Ptr<AudioClip> _deadSound;
    bool _playDeadEffectByEvent = false;

    Ptr<OverrideController> animatorOverrider;
    RoutineHandle rotateArmCoroutine;

    Vec3 GetEffectPosition() const;
    void PlayDeadSound();
};

} // namespace Zorvan::Game::Earlier
