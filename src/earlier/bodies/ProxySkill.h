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

/// A cast that was charged, and how far in percent.
struct ChargeCastArg {
    Ptr<Caster> caster;
    float percent = 0;
    float power = 0;
};
using ChargeCastEvent = TypeEvent<ChargeCastArg>;

/// The skill that stands for a fighter's own body. It holds health, shield and mana, works out what each hit does,
/// knows what the fighter is busy with and whom it aims at, and tells casters, buffs and affixes of all that by its
/// events.
class ProxySkill : public Skill {
    ZORVAN_CLASS(ProxySkill, Skill)
public:
    /// Seconds that a knock-back takes unless its caller says otherwise.
    static constexpr float KnockDuration = 0.1f;

    PercentInt health, shield, mana;
    BattleCharacterControlStateQueue* const stateQueue = NewOwned<BattleCharacterControlStateQueue>(this);
    int input = -1;         ///< The slot whose button uses the body, or -1.
    bool preparing = false; ///< A cast is being prepared.
    bool breakStun = false; ///< A hit, a teleport or a script holds the fighter.
    bool knockingBack = false;

    SkillEvent onCastSkill, onCancelSkill; ///< A cast of the fighter has begun, and has ended.
    TypeEvent<ProcedureNode*> onEmitBullet;
    ChargeCastEvent onChargeCast;
    Event<> onAimTarget, onAimCancel;
    DamageEvent onPreHitTarget, onHitTarget, onKillTarget; ///< These tell of the fighter's own hits.
    BuffEvent onBuffTarget;
    KnockBackEvent onKnockBackTarget;
    VoidEvent onKnockEnd;
    DamageEvent onHurt, onEvade, onDead; ///< These tell of the hits that it takes.
    CharacterStateChangeEvent onStateChange;

    /// Sets the maxima of the gauges; FillProperties fills them.
    void Init() override;
    virtual void FillProperties();

    BattleCharacter* GetOwner() const override { return _owner; }
    void SetOwner(BattleCharacter* value) override { _owner = value; }
    ProxySkill* GetProxy() override { return this; }
    Vec3 GetCenter() const override;
    /// Returns the fighter on whose behalf it acts: a servant's master, or else its own owner.
    virtual BattleCharacter* GetMaster() const { return nullptr; }
    virtual void SetMaster(BattleCharacter* value) {}

    // The gauges. What adds stays within the bounds and returns the change that came of it; what sets does not check.

    virtual int AddHealth(int value) { return health.Add(value); }
    virtual int AddHealthPercent(float percent) { return health.AddPercent(percent); }
    virtual void SetHealth(int value) { health.value = value; }
    /// With fill, health grows along with its maximum.
    virtual void AddHealthMax(int value, bool fill);
    /// Sets the maximum, also in a hero's stats, and fills the gauge.
    void SetHealthMax(int value);
    virtual int AddShield(int value) { return shield.Add(value); }
    virtual int AddShieldPercent(float percent) { return shield.AddPercent(percent); }
    virtual void SetShield(int value) { shield.value = value; }
    virtual void SetShieldMax(int value);
    virtual int AddMana(int value) { return mana.Add(value); }
    virtual int AddManaPercent(float percent) { return mana.AddPercent(percent); }
    virtual void SetMana(int value) { mana.value = value; }
    virtual void AddManaMax(int value);

    // The stats. Ten points of armor take one point off a hit; defence and the evade rate are percentages.

    virtual int GetArmor() const { return 0; }
    virtual void SetArmor(int value) {}
    /// Armor stays at 0 or above. Returns the new armor less the value.
    virtual int AddArmor(int value);
    virtual float GetDefence() const { return _defence; }
    virtual void SetDefence(float value) { _defence = value; }
    virtual float GetEvadeRate() const { return _evadeRate; }
    virtual void SetEvadeRate(float value) { _evadeRate = value; }
    virtual float GetMoveSpeed() const { return 0; }
    virtual void SetMoveSpeed(float value) {}
    /// These return the percentages of its usual speeds at which it walks and turns.
    float GetMoveScale() const;
    float GetRotateScale() const;
    void AddMoveScale(Property& property);
    void RemoveMoveScale(Property& property);
    void AddRotateScale(Property& property);
    void RemoveRotateScale(Property& property);
    /// These return its table of stats if that is of the kind, and else null.
    CharacterPropertyHandler* GetCharacterPropertyHandler() const;
    HeroPropertyHandler* GetHeroPropertyHandler() const;
    MonsterPropertyHandler* GetMonsterPropertyHandler() const;

    // Taking hits.

    void Receive(Damage& damage) override;
    /// Works out the record's value from evasion, armor, shield, defence and luck, and lowers the shield. It leaves
    /// health to the subclasses.
    virtual void Hurt(Damage& damage);
    virtual bool CheckInvincible(const Damage& damage) const { return false; }
    /// Lets the hit stagger the fighter, and returns whether it has.
    virtual bool Break(const Damage& damage);
    /// Returns the percentage of a stagger's time that it shrugs off.
    virtual float GetStunDefence() { return 0; }
    void BreakHurt();
    /// A stun that is running begins anew, with the duration that it had.
    void BreakStun(float duration);
    virtual void Dead(Damage& damage);
    /// Returns false when the fighter cannot be moved.
    virtual bool Knock(Vec2 direction, float force, float duration);
    bool Knock(Vec2 direction, float force) { return Knock(direction, force, KnockDuration); }
    virtual void StopKnock();

    /// Returns whether a hit or a spell holds the fighter.
    bool IsStun() const { return breakStun || IsControlStun(); }
    /// Returns whether a spell holds it.
    bool IsControlStun() const { return stunNode->GetInt() > 0; }
    /// Holds the fighter while the entry is attached. Bosses refuse, which returns false.
    bool SetStun(IntProperty& property);
    void RemoveStun(IntProperty& property);

    // What the fighter is busy with. The attack clip's calls go to the animation caster that runs, if there is one.

    using Skill::Cancel;
    using Skill::Use;
    void Use(int id);
    void Cancel(int id);
    void Cast();
    void Act(int id);
    virtual void Fade();
    void Scale(float speed);
    void Pause() { Scale(0); }
    /// Ends the cast of the animation caster that runs.
    void Finish();
    void Stop() { Finish(); }
    /// Ends the attack and the preparation.
    void End();
    void ActEnd(int id) { End(); }
    bool IsAttacking() const { return _attacking; }
    /// Switching it off also finishes the cast.
    void SetAttacking(bool value);
    bool IsCasting() const { return preparing || _attacking; }
    /// Returns -1 while the fighter is not charging.
    float GetChargePercent() const;
    float GetAnimationSpeed() const;

    // Whom it aims at. Only a hero knows of several.

    void SetTarget(Skill* value) override;
    bool IsTargetAlive() const override;
    virtual std::vector<Ptr<Actor>> GetTargets() const { return {}; }
    using Skill::GetTarget;
    virtual Skill* GetTarget(int index) { return nullptr; }
    virtual int GetTargetCount() const { return _target ? 1 : 0; }
    virtual Skill* GetLastAttackTarget() const { return nullptr; }
    /// Returns whether a spell of the fighter has hit something within about the last second.
    virtual bool HasAttackTarget() const { return false; }

    /// From then on the fighter's emitters fire the replacement in place of the source.
    void AddRedirectProcedure(ProcedureNode* source, ProcedureNode* replacement);
    ProcedureNode* GetRedirectProcedure(ProcedureNode* source) const;

protected:
    int _health = 1000, _shield = 0, _mana = 1000;
    int _armor = 0;
    float _defence = 0, _evadeRate = 0;
    float _moveSpeed = 1;

    /// Attaches an entry to a stat of its own table. A key that the table lacks is an error line that names the kind.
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
