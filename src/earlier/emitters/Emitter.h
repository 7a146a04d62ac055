#pragma once

#include "earlier/emitters/EmissionList.h"
#include "earlier/emitters/EmitSpace.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

class BulletOverrideSpell;
class EmitAffector;
class EmitterBulletReference;
class ProcedureAffector;

/// An entry in a list of templates from which an emitter picks one at random. `prior` is the weight of the entry.
struct PriorityProcedure {
    Ptr<ProcedureNode> procedure;
    int prior = 0;

    static void Describe(RecordBuilder<PriorityProcedure>& record);
};

/// The base of spells that create a "procedure": a bullet, an area or a buff. The emitter copies the procedure from a
/// template. If the emitter has no template, it copies the procedure that plays this spell. The copy replaces the old
/// procedure, which fades.
class Emitter : public Spell {
    ZORVAN_CLASS(Emitter, Spell)
public:
    Ptr<ProcedureNode> sourceProcedure; ///< The template that content sets.
    bool overrideProcedure = false;     ///< If true, localProcedure is copied instead of sourceProcedure.
    EmitSpace emitSpace = EmitSpace::world;
    /// Affectors for everything that the emitter creates. Content can add them here or put them on the emitter's node.
    std::vector<Ptr<ProcedureAffector>> procedureAffectors;
    /// All affectors that the emitter applies to what it creates. Empty until Init.
    std::vector<Ptr<ProcedureAffector>> localProcedureAffectorList;
    Ptr<ProcedureNode> currentEmission; ///< The procedure that was created last.
    TypeEvent<ProcedureNode*> onEmit;
    /// Raised when a bullet, area or buff of this emitter ends normally, but not when something kills it.
    TypeEvent<ProcedureNode*> onDead;

    Emitter();
    ~Emitter() override;

    void Init() override;
    void InitSub() override;
    void Attach(Skill* parent) override;
    void Reset() override;
    using Spell::Affect;
    /// Creates and starts one bullet, area or buff. Afterwards, GetEmissions returns only this new object.
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Resets the play counts of the spells that this emitter gives to its bullets.
    void Cast() override;

    /// Returns the template that the emitter copies, or null.
    ProcedureNode* GetProcedure() const { return overrideProcedure ? localProcedure : sourceProcedure; }
    /// Sets a template that is used instead of sourceProcedure. Pass null to use sourceProcedure again.
    void SetLocalProcedure(ProcedureNode* value);
    /// Replaces sourceProcedure, and removes the template that SetLocalProcedure has set. Nothing calls this.
    void SetProcedure(ProcedureNode* value);
    /// Returns localProcedure. If it is null, first creates it as a copy of sourceProcedure. Nothing calls this.
    ProcedureNode* BuildLocalProcedure();
    /// Returns whether the emitter uses the given template or a copy of that template.
    bool ProcedureEqual(const ProcedureNode* value) const;

    /// Makes the emitter use the template and the spells of the given BulletOverrideSpell. Pass null to remove the
    /// override.
    void SetBulletOverride(BulletOverrideSpell* value);

    ProcedureSpells* GetProcedureSpells() const override { return localProcedureSpellList; }
    void SetProcedureSpells(ProcedureSpells* value) override;
    /// Adds a spell that all bullets, areas and buffs created from now on will play. The next Init removes the spell
    /// again.
    void AddLocalProcedureSpell(Spell& spell);
    void AddLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    void RemoveLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    /// Adds spells that all bullets, areas and buffs created from now on will play. The spells are kept when Init is
    /// called again.
    void AddProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    /// Removes spells that were added with AddProcedureSpells.
    void RemoveProcedureSpells(const std::vector<Ptr<Spell>>& spells);

    /// Creates one bullet, area or buff and returns it, or null if there is no template. The new object only starts
    /// when EmitEnd is called.
    ProcedureNode* Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale);
    /// Creates one bullet from the template `source`. Only BulletEmitter implements this; other emitters return null.
    virtual ProcedureNode* Emit(ProcedureNode* source, Skill* target, Vec3 position, const Quat& rotation, Vec3 scale);
    /// Copies the template `source`, places the copy and applies the affectors. Doesn't call the copy's Init. If
    /// `source` is null, the emitter chooses a template. Returns null if there is none.
    virtual ProcedureNode* InstanceProcedure(ProcedureNode* source, Skill* target, Vec3 position, const Quat& rotation,
                                             Node* parentNode);
    /// Starts a bullet, area or buff that Emit has created, and raises the onEmit events. Does nothing if `procedure`
    /// is null.
    void EmitEnd(ProcedureNode* procedure);
    void NotifyDead(ProcedureNode& procedure);

    std::vector<Ptr<ProcedureNode>> GetEmissions() override { return instanceList.GetAll(); }
    int GetEmissionCount() override { return instanceList.GetCount(); }
    float GetDamageScale() const override { return _damageScale; }
    void SetDamageScale(float value) override { _damageScale = value; }
    /// Returns whether new bullets get the target of the emission as their own target.
    virtual bool IsFollowTarget() const { return false; }
    /// Sets whether new bullets get the target of the emission as their own target. Nothing calls this.
    virtual void SetFollowTarget(bool value) {}
    /// Returns the stat that says how often per second an emitted area affects its targets, or null.
    virtual FloatPropertyNode* GetAffectSpeedNode() const { return nullptr; }
    /// Sets the stat that GetAffectSpeedNode returns. Nothing calls this.
    virtual void SetAffectSpeedNode(FloatPropertyNode* value) {}

protected:
    Ptr<Node> _emitNode; ///< If emitSpace is local, a BulletEmitter attaches its bullets to this node.
    EmissionList instanceList;
    std::vector<Ptr<EmitAffector>> localEmitterAffectorList;

    /// Creates one bullet, area or buff, sets its target and initialises it. Afterwards, GetEmissions returns only this
    /// new object. Returns null if there is no template.
    ProcedureNode* InitSingle(Skill* target, Vec3 position, const Quat& rotation, Node& parentNode);
    /// Moves the callbacks for the end of a cast from this emitter's caster to the caster of `procedure`. Returns false
    /// if one of the two casters is missing, or if the emitter has no parent procedure.
    bool HandOverCastListeners(ProcedureNode& procedure);

private:
    /// If the emitter has no other template, it picks one of these templates at random by weight.
    std::vector<PriorityProcedure> _randProcedures;
    std::vector<Ptr<Spell>> _procedureSpells;
    std::vector<Ptr<EmitAffector>> _emitterAffectors;
    /// How many bullets, areas or buffs of this emitter may exist at once. If one more is created, the oldest fades. 0
    /// means no limit.
    int _maxInstance = 0;
    float _damageScale = 100; ///< The damage of everything that the emitter creates, in percent.

    Ptr<ProcedureNode> localProcedure;
    Ref<ProcedureSpells> localProcedureSpellList;
    Ptr<EmitterBulletReference> localBulletReference;
    Ptr<BulletOverrideSpell> bulletOverrideSpell;

    ProcedureNode* ChooseTemplate(ProcedureNode* source) const;
    ProcedureNode& Place(const ProcedureNode& original, Skill* target, Vec3 position, const Quat& rotation,
                         Node* parentNode) const;
};

/// Creates a bullet, area or buff at the position of its target. Does nothing if there is no target.
class TargetEmitter : public Emitter {
    ZORVAN_CLASS(TargetEmitter, Emitter)
public:
    using Emitter::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
};

} // namespace Zorvan::Game::Earlier
