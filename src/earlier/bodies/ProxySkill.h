#pragma once

#include <utility>
#include <vector>

#include "earlier/bodies/BattleCharacterControlStateQueue.h"
#include "earlier/bodies/CharacterStateChange.h"
#include "earlier/buffs/BuffInfo.h"
#include "earlier/damage/Damage.h"
#include "earlier/skills/Skill.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class AnimationCaster;

/// The argument of onChargeCast: a charged cast, and how far it was charged.
struct ChargeCastArg {
    Ptr<Caster> caster;
    float percent = 0;
    float power = 0;
};
using ChargeCastEvent = TypeEvent<ChargeCastArg>;

/// The skill that represents a fighter's own body. It holds health, shield and mana, computes the effect of each hit,
/// and knows the fighter's current action and target. Casters, buffs and affixes listen to its events.
class ProxySkill : public Skill {
    ZORVAN_CLASS(ProxySkill, Skill)
public:
    /// The default duration of a knock-back, in seconds.
    static constexpr float KnockDuration = 0.1f;

    PercentInt health, shield, mana;
    BattleCharacterControlStateQueue* const stateQueue = NewOwned<BattleCharacterControlStateQueue>(this);
    int input = -1;         ///< Written by Use and Cancel, but nothing reads it.
    bool preparing = false; ///< True while a cast is being prepared.
    bool breakStun = false; ///< True while a hit, a teleport or a script stuns the fighter.
    bool knockingBack = false;

    SkillEvent onCastSkill, onCancelSkill; ///< Raised when a cast of the fighter begins, and when it ends.
    TypeEvent<ProcedureNode*> onEmitBullet;
    ChargeCastEvent onChargeCast;     ///< ChargeCastConditionCaster listens to this event, but nothing raises it.
    Event<> onAimTarget, onAimCancel; ///< Nothing listens to these events.
    /// onPreHitTarget and onHitTarget are raised for hits that the fighter deals. Nothing raises onKillTarget.
    DamageEvent onPreHitTarget, onHitTarget, onKillTarget;
    BuffEvent onBuffTarget;
    KnockBackEvent onKnockBackTarget;
    VoidEvent onKnockEnd;
    /// Raised for hits that the fighter takes: when one hurts, when one is evaded, and when one kills.
    DamageEvent onHurt, onEvade, onDead;
    CharacterStateChangeEvent onStateChange;

    /// Sets the maximums of health, shield and mana. FillProperties must be called to fill them up.
    void Init() override;
    virtual void FillProperties();

    BattleCharacter* GetOwner() const override { return _owner; }
    void SetOwner(BattleCharacter* value) override { _owner = value; }
    ProxySkill* GetProxy() override { return this; }
    Vec3 GetCenter() const override;
    /// Returns the fighter that this body fights for: the master of a servant, and otherwise the owner. The base class
    /// returns null.
    virtual BattleCharacter* GetMaster() const { return nullptr; }
    virtual void SetMaster(BattleCharacter* value) {}

    // Health, shield and mana. Functions that add an amount respect 0 and the maximum, and return the actual change.
    // Setters do not check the value. The game never calls SetShield and SetMana.

    virtual int AddHealth(int value) { return health.Add(value); }
    virtual int AddHealthPercent(float percent) { return health.AddPercent(percent); }
    virtual void SetHealth(int value) { health.value = value; }
    /// Changes the maximum health. If "fill" is true and the maximum rises, health rises by the same amount.
    virtual void AddHealthMax(int value, bool fill);
    /// Sets the maximum health and fills health up. Also updates the healthMax stat of a hero.
    void SetHealthMax(int value);
    virtual int AddShield(int value) { return shield.Add(value); }
    virtual int AddShieldPercent(float percent) { return shield.AddPercent(percent); }
    virtual void SetShield(int value) { shield.value = value; }
    virtual void SetShieldMax(int value);
    virtual int AddMana(int value) { return mana.Add(value); }
    virtual int AddManaPercent(float percent) { return mana.AddPercent(percent); }
    virtual void SetMana(int value) { mana.value = value; }
    virtual void AddManaMax(int value);

    // Stats. Ten points of armor reduce a hit by one point. Defence and the evade rate are percentages.

    virtual int GetArmor() const { return 0; }
    virtual void SetArmor(int value) {}
    /// Adds `value` to the armor, but never lowers the armor below 0. Returns the new armor minus `value`.
    virtual int AddArmor(int value);
    virtual float GetDefence() const { return _defence; }
    virtual void SetDefence(float value) { _defence = value; }
    virtual float GetEvadeRate() const { return _evadeRate; }
    /// The game never calls this.
    virtual void SetEvadeRate(float value) { _evadeRate = value; }
    virtual float GetMoveSpeed() const { return 0; }
    virtual void SetMoveSpeed(float value) {}
    /// Returns the current walking speed, in percent of the usual speed.
    float GetMoveScale() const;
    /// Returns the current turning speed, in percent of the usual speed.
    float GetRotateScale() const;
    void AddMoveScale(Property& property);
    void RemoveMoveScale(Property& property);
    void AddRotateScale(Property& property);
    void RemoveRotateScale(Property& property);
    /// Return the stat table cast to the class in the function's name, or null if the table is of another class.
    CharacterPropertyHandler* GetCharacterPropertyHandler() const;
    HeroPropertyHandler* GetHeroPropertyHandler() const;
    MonsterPropertyHandler* GetMonsterPropertyHandler() const;

    // Taking hits.

    void Receive(Damage& damage) override;
    /// Computes the damage of a hit from evasion, armor, shield, defence and chance, and reduces the shield. Subclasses
    /// then reduce the health.
    virtual void Hurt(Damage& damage);
    virtual bool CheckInvincible(const Damage& damage) const { return false; }
    /// Staggers the fighter if the hit is strong enough. Returns true if the fighter staggers.
    virtual bool Break(const Damage& damage);
    /// Returns how much of a stagger's duration is cut off, in percent.
    virtual float GetStunDefence() { return 0; }
    /// Interrupts the current cast and plays the hurt clip.
    void BreakHurt();
    /// Interrupts the current cast and stuns the fighter for some seconds. A stun that is already running starts again,
    /// with its original duration.
    void BreakStun(float duration);
    virtual void Dead(Damage& damage);
    /// Pushes the fighter away. Returns false if the fighter cannot be moved.
    virtual bool Knock(Vec2 direction, float force, float duration);
    bool Knock(Vec2 direction, float force) { return Knock(direction, force, KnockDuration); }
    virtual void StopKnock();

    /// Returns whether the fighter is stunned, by a hit or by a spell.
    bool IsStun() const { return breakStun || IsControlStun(); }
    /// Returns whether a spell stuns the fighter.
    bool IsControlStun() const { return stunNode->GetInt() > 0; }
    /// Stuns the fighter until RemoveStun is called with the same property. If the fighter is a boss, does nothing and
    /// returns false, since spells cannot stun bosses.
    bool SetStun(IntProperty& property);
    void RemoveStun(IntProperty& property);

    // The fighter's current action. Events of the attack clip are passed on to the running AnimationCaster, if there is
    // one.

    using Skill::Cancel;
    using Skill::Use;
    void Use(int id);
    void Cancel(int id);
    void Cast();
    void Act(int id);
    virtual void Fade();
    void Scale(float speed);
    void Pause() { Scale(0); }
    /// Ends the cast of the running AnimationCaster, if there is one.
    void Finish();
    void Stop() { Finish(); }
    /// Ends the current attack and the preparation of a cast.
    void End();
    void ActEnd(int id) { End(); }
    bool IsAttacking() const { return _attacking; }
    /// Sets whether the fighter is attacking. Changing this to false also ends the running cast.
    void SetAttacking(bool value);
    bool IsCasting() const { return preparing || _attacking; }
    /// Returns how far the current charge has come, in percent, or -1 if the fighter is not charging.
    float GetChargePercent() const;
    float GetAnimationSpeed() const;

    // Targets. Only a hero can have several.

    void SetTarget(Skill* value) override;
    bool IsTargetAlive() const override;
    virtual std::vector<Ptr<Actor>> GetTargets() const { return {}; }
    using Skill::GetTarget;
    virtual Skill* GetTarget(int index) { return nullptr; }
    virtual int GetTargetCount() const { return _target ? 1 : 0; }
    virtual Skill* GetLastAttackTarget() const { return nullptr; }
    /// Returns whether a spell of the fighter has hit something within about the last second.
    virtual bool HasAttackTarget() const { return false; }

    /// Makes the fighter's emitters shoot the replacement instead of the source template.
    void AddRedirectProcedure(ProcedureNode* source, ProcedureNode* replacement);
    /// Returns the replacement for a template, or the template itself if it has none.
    ProcedureNode* GetRedirectProcedure(ProcedureNode* source) const;

protected:
    int _health = 1000, _shield = 0, _mana = 1000;
    int _armor = 0;
    float _defence = 0, _evadeRate = 0;
    float _moveSpeed = 1;

    /// Attaches a property to the stat with this key. If there is no such stat, logs an error and returns false. `kind`
    /// describes the property in the error message.
    bool AddOwnProperty(std::string_view key, Property& property, std::string_view kind);

private:
    Ptr<BattleCharacter> _owner;
    Ref<IntPropertyNode> stunNode = MakeRef<IntPropertyNode>();
    std::vector<std::pair<Ptr<ProcedureNode>, Ptr<ProcedureNode>>> procedureRedirectDict;
    bool _attacking = false;
    RoutineHandle stunTask;
    double stunTime = 0; ///< The game time at which the last stun by a hit began.

    int WorkOutValue(Damage& damage, int roll);
    AnimationCaster* GetRunningCaster() const;
    Routine BreakStunTask(float duration);
    void KnockEnded() { knockingBack = false; }
};

} // namespace Zorvan::Game::Earlier
