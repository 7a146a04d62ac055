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

/// A character that fights: the hero, a monster or a servant. This class plays the character's animations and effects,
/// and has the nodes on which skills appear. The character's health, stats and targets belong to its ProxySkill.
class BattleCharacter : public Character {
    ZORVAN_CLASS(BattleCharacter, Character)
public:
    using EffectPlayers = std::vector<Ptr<EffectPlayer>>;

    Ptr<ProxySkill> proxySkill; ///< The fighter's body, which holds health and stats. Never null after OnCreate.
    /// The node that turns towards the aim. If content doesn't set it, OnCreate uses the character's own node.
    Ptr<Node> skillRoot;
    Ptr<Node> arm, foot;
    /// How fast skillRoot turns towards the aim, in radians per second. 0 means that it turns at once.
    float armRotateSpeed = 0;
    float idleSpeed = 1, hurtSpeed = 1, deadSpeed = 1;
    float mass = 100; ///< The heavier a monster is, the less far its corpse flies.
    EffectPlayers bornEffects, deadEffects;
    bool alive = true;           ///< False after the character's death, and while a boss makes its entrance.
    Ptr<BattleCharacter> source; ///< The template from which a hero or a servant was created.
    TypeEvent<ServantProxySkill*> onAddServant;

    // Components of this character, which OnCreate finds. Each may be null.

    Ptr<BattleCharacterMovement> movement;
    Ptr<Body> rigidbody;
    Ptr<SkillAnimationEvent> skillAnimationEvent;
    Ptr<CharacterSlot> characterSlot;
    /// The character's default attack clip. It stays the same while a caster plays a different clip.
    Ptr<AnimationClip> attackAnimation;

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    /// Sets the side on which the character fights. Called by OnCreate.
    virtual void InitGroup() {}
    void Init() override;
    /// Makes the character appear. Called after Init.
    virtual void Born();
    bool IsReady() const { return alive && GetNode().IsActive(); }
    virtual void ApplyProperties();
    virtual void FillProperties();

    // Skills. The id is the number of a skill group.

    virtual bool Use(int id) { return false; }
    virtual bool CanUse(int id) { return false; }
    virtual void ImmediateUse(int id) {}
    virtual bool Cancel(int id) { return false; }
    virtual SkillGroup* GetSkillGroup(int id) const { return nullptr; }
    SkillGroup* GetSkillGroup(SkillGroupId id) const { return GetSkillGroup(static_cast<int>(id)); }
    virtual void SetSkillGroup(int id, const SkillGroup& group) {}

    // Aiming.

    /// Sets the direction in which the character aims. Does nothing while the character is stunned.
    void SetAimDirection(Vec2 value) override;
    /// Turns the skill root and the arm towards a direction.
    void RotateArm(Vec2 direction);
    /// Returns the direction to the right of the character's node. Nothing calls this.
    Vec2 GetDirection() const { return Vec2(GetNode().GetRight()); }
    Vec2 GetSkillDirection() const { return Vec2(skillRoot->GetRight()); }
    /// Returns true if the sprite is mirrored when the character looks to the left. Returns false during a cast that
    /// rotates the sprite with the aim.
    bool IsBodyFaceDirection() const;
    Skill* GetAimTarget() const;
    void SetAimTarget(Skill* value);
    /// Returns the target with this index at which the character aims. Nothing calls this overload.
    Skill* GetAimTarget(int index) const;
    /// Returns all targets at which the character aims. Nothing calls this.
    std::vector<Ptr<Actor>> GetAimTargets() const;
    /// Returns the number of targets at which the character aims. Nothing calls this.
    int GetAimTargetCount() const;

    // Slots and servants.

    /// Returns the node that the character has for this kind of slot, or null if content has not set one.
    Node* GetSkillAttachSlot(CharacterSlotType type) const;
    Node* GetSkillAttachSlot(const Skill& skill) const;
    ServantProxySkill* GetServant(int index) const;
    ServantProxySkill* GetServant(const BattleCharacter* servantSource) const;
    /// Returns how many servants the character has at present. Only tests call this.
    int GetServantCount() const;
    int GetServantMax() const;

    // Animation and effects.

    void SetModelVisible(bool value) override;
    virtual void UpdateAnimation();
    /// Plays a clip from its start as the attack animation. If `clip` is null, plays the character's default attack
    /// clip.
    void SetAttackAnimation(AnimationClip* clip);
    AnimationClip* GetAttackAnimation() const;
    /// Plays the hurt animation and interrupts the current attack.
    void SetHurtAnimation();
    virtual void ResetSprite() {}
    /// Shows a floating number above the character. A positive number is shown as healing, a negative one as damage.
    void ShowHealth(int number);
    /// Shows a floating number for restored mana. Nothing calls this.
    void ShowMana(int number);
    void PlayHitEffect(Damage& damage);
    virtual void PlayDeadEffect(Damage& damage);
    /// Plays the death effects. If _playDeadEffectByEvent is true, an event in the death clip calls this function.
    void InvokeDeadEffect();
    virtual void PlayDeadStunAnimation() {}
    virtual void PlayDeadAnimation() {}
    virtual void DeadAnimationFinished() {}

protected:
    EffectPlayers _hitEffects;
    Ptr<DamageNumber> _damageNumber;

    /// Returns the type of the body that OnCreate adds if the fighter's template has no body.
    virtual const Type& GetBodyType() const;
    /// Sets the side on which the character fights, and gives the node of its hit trigger the tag of that side.
    void JoinGroup(CollisionGroup group);
    /// Returns the AnimationCaster whose cast is running, or null.
    AnimationCaster* GetRunningCaster() const;
    /// Returns the first clip of the first death effect, or null if that effect does not play clips.
    AnimationEffectSource* GetDeadAnimation() const;

private:
    Ptr<Node> _bodyRoot, _face, _shadow, _hand;
    /// Animators besides model.animator. They also play their attack clips while the character attacks.
    std::vector<Ptr<Animator>> _spriteAnimators;
    bool _bodyFaceDirection = true;
    bool _footFaceCenter = false; ///< If true, the node `foot` always faces the middle of the room.
    EffectPlayers _idleEffects;
    VoidEvent _onDeadEvent;
    Ptr<AudioClip> _deadSound;
    bool _playDeadEffectByEvent = false;

    Ptr<OverrideController> animatorOverrider;
    RoutineHandle rotateArmCoroutine;

    /// Logs an error because the fighter's template has no body, and adds a default body.
    ProxySkill& AddMissingBody();
    Vec3 GetEffectPosition() const;
    void PlayDeadSound();
};

} // namespace Zorvan::Game::Earlier
