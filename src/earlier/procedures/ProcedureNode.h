#pragma once

#include <utility>
#include <vector>

#include "earlier/damage/Damage.h"
#include "earlier/procedures/ProcedureSpellList.h"
#include "earlier/skills/Skill.h"
#include "engine/physics/Physics.h"
#include "framework/timers/CoroutineTask.h"
#include "game/common/CollisionGroup.h"
#include "game/common/IFadable.h"

namespace Zorvan::Game::Earlier {

class BulletProjectileMovement;
class ProcedureAffector;
enum class SpellProcedureType;

using ProcedureNodeEvent = TypeEvent<ProcedureNode*>;

/// Marks the point of a procedure at which child procedures are attached and spells may be aimed.
class ProcedureSlot : public ActorComponent {
    ZORVAN_CLASS(ProcedureSlot, ActorComponent)
public:
    Ptr<Node> pivot;
};

/// What a spell sends into the world: a bullet, a buff, an area, a line. An emitter copies it from a template and calls
/// Init and Use; from then on it hits targets in its own way, plays its spells at their moments, and destroys its node
/// in the end. It may outlive its emitter and its owner.
///
/// A subclass that overrides Hit or Kill also says "using ProcedureNode::Hit", for the other forms.
class ProcedureNode : public NodeSkill, public IFadable {
    ZORVAN_CLASS(ProcedureNode, NodeSkill)
public:
    Ptr<ProcedureNode> procedureSource; ///< The template that it was copied from.
    /// The child whose caster has taken over the listeners that wait for this one's cast.
    Ptr<ProcedureNode> childCasterFadeProcedure;
    ProcedureSpellList procedureSpells;
    std::vector<Ptr<Skill>> ignoreTargetList; ///< Neither it nor what it emits goes for these.
    Ref<Damage> damage = MakeRef<Damage>();   ///< The record of all its hits.

    /// Gathers its spells and its emitter's, takes over the emitter's attacker and stats, and starts its affectors.
    void Init() override;
    /// Uses it as a skill, builds its damage and emits it.
    void Use() override;
    void Attach() override { Affect(GetTarget()); }
    void Detach() override { Defect(GetTarget()); }
    BattleCharacter* GetOwner() const override;
    ProcedureNode* GetPrefab() const override;

    /// Returns the emitter that has made it, or null.
    Emitter* GetCreater() const { return _creater; }
    /// Sets its emitter, and remembers that one's owner.
    void SetCreater(Emitter* value);
    /// Makes a copy of this template below the given node.
    virtual ProcedureNode& Spawn(Node* parent);
    void InitDamage();
    /// Brings it to life, and lets its own caster cast.
    virtual void Emit();

    // What only some kinds have. The others return null or 0, and ignore what is set.

    /// Returns the body that it sits on.
    virtual Skill* GetAttachTarget() const { return nullptr; }
    virtual BulletProjectileMovement* GetMovement() const { return nullptr; }
    virtual void SetMovement(BulletProjectileMovement* value) {}
    virtual std::vector<Skill*> GetAffectTargets() const { return {}; }
    virtual float GetEmitSpeed() const { return 0; }
    virtual void SetEmitSpeed(float value) {}
    virtual Vec2 GetEmitDirection() const { return {1, 0}; }
    virtual void SetEmitDirection(Vec2 value) {}
    /// The life and the delay before it are in seconds.
    virtual float GetDuration() const { return 0; }
    virtual void SetDuration(float value) {}
    virtual float GetEmitDelay() const { return 0; }
    virtual void SetEmitDelay(float value) {}
    virtual int GetStack() const { return 0; }
    virtual void SetStack(int value) {}
    virtual EffectHandler* GetHitEffect() const { return nullptr; }
    virtual void SetHitEffect(EffectHandler* value) {}

    virtual bool IsAlive() const { return _alive; }
    virtual void SetAlive(bool value) { _alive = value; }
    /// Returns the side of its owner; it has none once the owner is gone.
    virtual CollisionGroup GetCollisionGroup() const;
    bool IsCollisionEnabled() const;
    void AddLifeDuration(float seconds) { SetDuration(GetDuration() + seconds); }
    void IgnoreTarget(Skill* target, bool on);

    // Its children and affectors.

    virtual void AddChild(ProcedureNode& procedure);
    virtual void RemoveChild(ProcedureNode& procedure);
    /// Returns the pivot of its slot, or else its own node.
    Node& GetChildAttachSlot(const Skill* skill = nullptr) const;
    virtual void AddAffector(ProcedureAffector& affector);
    virtual void RemoveAffector(ProcedureAffector& affector);

    // Its spells.

    /// These file a new handle under all the moments that the spell's affection names, and return it.
    Ref<ProcedureSpellHandle> AddProcedureSpell(Spell& spell);
    Ref<ProcedureSpellHandle> AddProcedureSpell(ProcedureSpell& procedureSpell);
    virtual void AddLocalProcedureSpells(SpellProcedureType type, ProcedureSpellHandle& handle);
    /// Is called after each spell that was filed for an act.
    virtual void InitActs() {}
    /// Returns the handle of a spell, or null.
    ProcedureSpellHandle* GetProcedureSpell(const Spell* spell) const;
    /// Returns its first spell of a class, or null.
    template<class T> T* FindProcedureSpell() const { return static_cast<T*>(FindProcedureSpell(TypeOf<T>)); }
    Spell* FindProcedureSpell(const Type& kind) const;
    /// Plays a spell on the target if its chance, its counts, its conditions and its cooldown allow it.
    void Cast(ProcedureSpellHandle& handle, Skill* target);
    /// Plays all spells of a list, which they may change meanwhile.
    void Cast(const ProcedureSpellHandles& handles, Skill* target);

    // What it does to a target.

    /// Plays the hit spells and the effect on a living fighter, and knocks it back. The damage comes with Affect.
    void Hit(Skill* target, EffectHandler* hitEffect);
    virtual void Hit(Skill* target) { Hit(target, nullptr); }
    void Hit() { Hit(GetTarget()); }
    /// Attacks a fighter, and applies its affixes and its own spell to any target.
    virtual void Affect(Skill* target);
    /// Withdraws the affixes and the spell.
    virtual void Defect(Skill* target);
    /// Delivers its damage, and plays the spells for direct and critical hits.
    void Attack(Skill* target);
    /// Hits and attacks its own target.
    void HitAttack();
    /// No kind of procedure protects or heals by itself.
    void Protect(Skill* target) {}
    void Heal(Skill* target) {}
    /// Returns the way in which a hit pushes the target, and whether the target's shape had a say in it.
    std::pair<Vec2, bool> GetHitDirection(const Skill* target);

    // Its end.

    /// Plays its fade spells, after which a subclass must end it. Without any it dies.
    void Fade() override;
    /// Makes room for a newer procedure of its emitter.
    virtual void ImmediateFade() {}
    /// Tells the emitter, and destroys its node.
    virtual void Dead();
    /// Destroys its node without telling anybody. The killer may be null.
    virtual void Kill(Component* killer);
    void Kill() { Kill(nullptr); }
    virtual void KillDelay(float seconds);

    /// Both do nothing when the effect is null.
    static void PlayEffect(EffectHandler* effect, Vec3 position, const Quat& rotation);
    static void PlayEffect(EffectHandler* effect, int id);
    virtual void PlayFadeEffect() {}
    virtual void PlayHitEffect(EffectHandler* effect, Vec3 position, const Quat& rotation);

protected:
    std::vector<Ptr<ProcedureNode>> childProcedureList;
    std::vector<Ptr<ProcedureAffector>> affectorList;
    double emitStartTime = 0;      ///< The game time of Init.
    CoroutineTask deadTask{*this}; ///< Subclasses time their end with it.
    ContactFilter contactFilter{.layerMask = 1 << Layers::Sprite, .useTriggers = false};
    std::vector<RaycastHit> castResults;

    /// Searches all lists of spells that this kind of procedure has.
    virtual ProcedureSpellHandle* FindHandle(const ProcedureSpellPredicate& predicate) const;
    /// Leaves a spell that has no moment of its own to the procedure's caster, if there is one.
    void GiveToCaster(const ProcedureSpellHandle& handle);

private:
    class AttackScope;

    Ptr<Emitter> _creater;
    Ptr<BattleCharacter> _owner;
    Ptr<ProcedureSlot> _slot;
    Ptr<Collider> _collider;
    bool _alive = false;
    bool isAttacking = false;

    bool MayCast(ProcedureSpellHandle& handle, Skill* target);
    /// Returns false when the spell's magic is cooling.
    bool PlaySpell(Spell& spell, Skill* target);
    /// Returns the target and the place that the spell's affection aims at.
    std::pair<Skill*, const Node*> AimSpell(Spell& spell, Skill* target);
    void KnockBack(ProxySkill& target, float force);
};

} // namespace Zorvan::Game::Earlier
