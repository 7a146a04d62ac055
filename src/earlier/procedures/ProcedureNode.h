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

using ProcedureNodeEvent = TypeEvent<ProcedureNode*>; ///< Nothing uses it.

/// Marks the point of a bullet or area to which child objects are attached. Spells can also be aimed at this point.
class ProcedureSlot : public ActorComponent {
    ZORVAN_CLASS(ProcedureSlot, ActorComponent)
public:
    Ptr<Node> pivot;
};

/// The base of everything that a spell creates in the fight: bullets, buffs, areas and lines. An Emitter copies a
/// procedure from a template, and calls Init and Use. Then the procedure hits its targets, plays its own spells at
/// certain moments, and finally destroys its node. It may exist longer than its emitter and its owner.
///
/// A subclass that overrides Hit or Kill also needs "using ProcedureNode::Hit", or the other overloads are hidden.
class ProcedureNode : public NodeSkill, public IFadable {
    ZORVAN_CLASS(ProcedureNode, NodeSkill)
public:
    Ptr<ProcedureNode> procedureSource; ///< The template from which this procedure was copied.
    /// A child procedure that continues this bullet, or null. If set, Bullet::ImmediateFade fades the child and not the
    /// bullet itself.
    Ptr<ProcedureNode> childCasterFadeProcedure;
    ProcedureSpellList procedureSpells;
    std::vector<Ptr<Skill>> ignoreTargetList; ///< Targets that this procedure and everything it emits ignore.
    Ref<Damage> damage = MakeRef<Damage>();   ///< The damage record that all hits of this procedure use.

    /// Collects the spells of this node and of the emitter, copies the emitter's attacker and stats, and starts the
    /// affectors.
    void Init() override;
    /// Starts the procedure: prepares the damage and calls Emit.
    void Use() override;
    void Attach() override { Affect(GetTarget()); }
    void Detach() override { Defect(GetTarget()); }
    BattleCharacter* GetOwner() const override;
    ProcedureNode* GetPrefab() const override;

    /// Returns the emitter that created this procedure, or null.
    Emitter* GetCreater() const { return _creater; }
    /// Sets the emitter that created this procedure. The emitter's owner also becomes the procedure's owner.
    void SetCreater(Emitter* value);
    /// Creates a copy of this template on the given node.
    virtual ProcedureNode& Spawn(Node* parent);
    /// Fills the damage record with the values of the attacker and the emitter.
    void InitDamage();
    /// Starts the life of the bullet, area or buff. If it has its own caster, a cast starts at once.
    virtual void Emit();

    // Only some procedures implement the functions below. For the others the getters return null or 0, and the setters
    // do nothing.

    /// Returns the body to which the procedure is attached, such as the fighter who has a buff.
    virtual Skill* GetAttachTarget() const { return nullptr; }
    virtual BulletProjectileMovement* GetMovement() const { return nullptr; }
    /// Nothing calls it.
    virtual void SetMovement(BulletProjectileMovement* value) {}
    /// Returns everybody who is inside an area.
    virtual std::vector<Skill*> GetAffectTargets() const { return {}; }
    /// Nothing calls it.
    virtual float GetEmitSpeed() const { return 0; }
    /// Nothing calls it.
    virtual void SetEmitSpeed(float value) {}
    /// Nothing calls it.
    virtual Vec2 GetEmitDirection() const { return {1, 0}; }
    /// Nothing calls it.
    virtual void SetEmitDirection(Vec2 value) {}
    /// Returns how many seconds the procedure lasts.
    virtual float GetDuration() const { return 0; }
    virtual void SetDuration(float value) {}
    /// Returns how many seconds the procedure waits before it starts or moves.
    virtual float GetEmitDelay() const { return 0; }
    virtual void SetEmitDelay(float value) {}
    virtual int GetStack() const { return 0; }
    /// Nothing calls this.
    virtual void SetStack(int value) {}
    virtual EffectHandler* GetHitEffect() const { return nullptr; }
    /// Nothing calls it.
    virtual void SetHitEffect(EffectHandler* value) {}

    virtual bool IsAlive() const { return _alive; }
    virtual void SetAlive(bool value) { _alive = value; }
    /// Returns the side on which the procedure's owner fights, or None if the owner no longer exists.
    virtual CollisionGroup GetCollisionGroup() const;
    /// Returns whether the procedure has a physics body.
    bool IsCollisionEnabled() const;
    /// Makes the procedure last longer.
    void AddLifeDuration(float seconds) { SetDuration(GetDuration() + seconds); }
    /// Adds the target to ignoreTargetList if `on` is true. Otherwise removes it from the list.
    void IgnoreTarget(Skill* target, bool on);

    // Children and affectors.

    virtual void AddChild(ProcedureNode& procedure);
    /// Nothing calls it.
    virtual void RemoveChild(ProcedureNode& procedure);
    /// Returns the node to which children are attached: the pivot of a ProcedureSlot, or this node if there is none.
    Node& GetChildAttachSlot(const Skill* skill = nullptr) const;
    virtual void AddAffector(ProcedureAffector& affector);
    /// Nothing calls it.
    virtual void RemoveAffector(ProcedureAffector& affector);

    // Spells.

    /// Adds a spell that this procedure plays at certain events, for example at a hit. The spell's member `affection`
    /// names the events. Returns a new handle, which counts how often the spell is played.
    Ref<ProcedureSpellHandle> AddProcedureSpell(Spell& spell);
    Ref<ProcedureSpellHandle> AddProcedureSpell(ProcedureSpell& procedureSpell);
    virtual void AddLocalProcedureSpells(SpellProcedureType type, ProcedureSpellHandle& handle);
    /// Called after the procedure has got a spell for an act event of its animation clip.
    virtual void InitActs() {}
    /// Returns the handle of the given spell, or null if the procedure doesn't have it.
    ProcedureSpellHandle* GetProcedureSpell(const Spell* spell) const;
    /// Returns the procedure's first spell of class T, or null.
    template<class T> T* FindProcedureSpell() const { return static_cast<T*>(FindProcedureSpell(TypeOf<T>)); }
    Spell* FindProcedureSpell(const Type& kind) const;
    /// Casts the spell at the target, unless its chance, its limits, its conditions or its cooldown prevent it.
    void Cast(ProcedureSpellHandle& handle, Skill* target);
    /// Casts all spells of a list at the target. The spells may change the list during this call.
    void Cast(const ProcedureSpellHandles& handles, Skill* target);

    // What happens to a target.

    /// Plays the hit spells and the hit effect on a living fighter, and pushes the fighter back. Doesn't cause damage;
    /// Affect does.
    void Hit(Skill* target, EffectHandler* hitEffect);
    virtual void Hit(Skill* target) { Hit(target, nullptr); }
    /// Nothing calls this.
    void Hit() { Hit(GetTarget()); }
    /// Damages the target if the target is a fighter. Also applies the procedure's affixes and its member `spell` to
    /// the target.
    virtual void Affect(Skill* target);
    /// Ends the affixes and the spell that Affect has applied to the target.
    virtual void Defect(Skill* target);
    /// Damages the target, and plays the spells for direct and critical hits.
    void Attack(Skill* target);
    /// Calls Hit and Attack with the procedure's own target.
    void HitAttack();
    /// Does nothing. Nothing calls it.
    void Protect(Skill* target) {}
    /// Does nothing. Nothing calls it.
    void Heal(Skill* target) {}
    /// Returns the direction in which a hit pushes the target. The second value is true if the direction was adjusted
    /// to the surface of the target's collider.
    std::pair<Vec2, bool> GetHitDirection(const Skill* target);

    // The end of the procedure.

    /// Plays the procedure's fade spells. If there are none, calls Dead at once. Otherwise the subclass must call Dead
    /// later.
    void Fade() override;
    /// Called on the emitter's oldest procedure when the emitter has more procedures than its _maxInstance allows.
    virtual void ImmediateFade() {}
    /// Tells the emitter that the procedure has ended, and destroys the node.
    virtual void Dead();
    /// Destroys the node without telling the emitter. Does nothing if the killer is a BulletDeadline and the node has a
    /// BulletDeadlineGuard. The killer may be null.
    virtual void Kill(Component* killer);
    void Kill() { Kill(nullptr); }
    /// Destroys the node after a delay in seconds.
    virtual void KillDelay(float seconds);

    /// Plays the effect. Does nothing if the effect is null.
    static void PlayEffect(EffectHandler* effect, Vec3 position, const Quat& rotation);
    static void PlayEffect(EffectHandler* effect, int id);
    virtual void PlayFadeEffect() {}
    virtual void PlayHitEffect(EffectHandler* effect, Vec3 position, const Quat& rotation);

protected:
    std::vector<Ptr<ProcedureNode>> childProcedureList;
    std::vector<Ptr<ProcedureAffector>> affectorList;
    double emitStartTime = 0;      ///< Written, but never read.
    CoroutineTask deadTask{*this}; ///< Subclasses use it to end the procedure after a delay.
    ContactFilter contactFilter{.layerMask = 1 << Layers::Sprite, .useTriggers = false};
    std::vector<RaycastHit> castResults;

    /// Returns the first spell handle for which the predicate returns true, or null. Searches all lists of this
    /// procedure.
    virtual ProcedureSpellHandle* FindHandle(const ProcedureSpellPredicate& predicate) const;
    /// Passes the handle's spell to the procedure's caster. Used for spells that the procedure doesn't play itself at
    /// events such as a hit. Does nothing if there is no caster.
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
    /// Casts the spell. Returns false if the spell is still cooling down.
    bool PlaySpell(Spell& spell, Skill* target);
    /// Returns the target and the position for a spell, as its aim type requires.
    std::pair<Skill*, const Node*> AimSpell(Spell& spell, Skill* target);
    void KnockBack(ProxySkill& target, float force);
};

} // namespace Zorvan::Game::Earlier
