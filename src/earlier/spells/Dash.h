#pragma once

#include "earlier/spells/Spell.h"
#include "earlier/spells/SpellControlState.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class BulletTrailEffectPlayer;

/// Queues a dash. It may cut into other actions, but not into a dash that is under way.
class DashControlState : public SpellControlState {
    ZORVAN_CLASS(DashControlState, SpellControlState)
public:
    void Construct(Spell& newSpell) override;
    bool CanExecute() const override;
};

/// Lets its owner rush a fixed distance. It can hit the first enemy on the way, make a hero invincible for a part of
/// it, and allow several dashes in a row before the cooldown begins.
class Dash : public Spell {
    ZORVAN_CLASS(Dash, Spell)
public:
    Ref<IntPropertyNode> multiDashCountNode = MakeRef<IntPropertyNode>(1);
    bool canDash = true; ///< False for a moment after each dash of a row.

    Dash();
    ~Dash() override;

    void OnTriggerEnter(Collider& other) override;
    /// Gives back the collisions and the invincibility of a rush that is cut short.
    void OnDisable() override;

    void Init() override;
    void Attach(Skill* parent) override;
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    SkillControlState* GetControlState() override;

    int GetMultiDashCount() const { return multiDashCountNode->GetInt(); }
    void SetMultiDashCount(int value) { multiDashCountNode->Set(value); }
    /// Plays these with each dash too, except for those of the type "skill".
    void AddProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    void RemoveProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    /// Hurts an enemy, if a rush is under way that has not hit anybody yet.
    void Attack(Skill* target);

private:
    float _dashDistance = 0;
    float _dashSpan = 0.05f;        ///< Seconds, which are rounded up to whole physics steps.
    bool _dashCollision = false;    ///< Other characters stop the rush.
    bool _collideAttack = false;    ///< The owner's body hits whom it touches.
    bool _controlDirection = false; ///< A hero dashes where the player steers, not where the hero aims.
    float _bulletInvincibleStartTime = 0, _bulletInvincibleDuration = 0; ///< Seconds of the rush.
    int _multiDashCount = 1;
    float _multiMinTime = 0.1f, _multiOvertime = 0.5f; ///< The least and most seconds between two dashes of a row.
    Ptr<BulletTrailEffectPlayer> _dashTrail;           ///< Null stands for the hero's own.
    std::vector<Ptr<Spell>> _procedureSpells;
    Ptr<EffectHandler> _emitEffect;

    CoroutineTask rushTask{*this}, multiTimerTask{*this, false};
    bool attacking = false;
    Ref<Damage> localDamage;
    Ref<IntProperty> bulletInvincible = MakeRef<IntProperty>(1);
    float dashInputTime = 0; ///< Seconds since the last dash.
    int currentDash = 0;     ///< The dashes of this row so far.
    Ptr<DashControlState> dashControlState;
    std::vector<Ptr<Spell>> localProcedureSpellList;

    Routine Rush(Vec2 direction, float speed);
    void EndRush();
    Routine WaitForNextDash();
    void EndRow();
    void SetInvincible(bool value);
};

} // namespace Zorvan::Game::Earlier
