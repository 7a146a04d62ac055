#pragma once

#include "earlier/emitters/EmissionList.h"
#include "earlier/emitters/EmitSpace.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

class BulletOverrideSpell;
class EmitAffector;
class EmitterBulletReference;
class ProcedureAffector;

/// A template with the weight by which it is picked.
struct PriorityProcedure {
    Ptr<ProcedureNode> procedure;
    int prior = 0;

    static void Describe(RecordBuilder<PriorityProcedure>& record);
};

/// A spell that puts a copy of a template into the fight: a bullet, an area, a buff. It hands each copy its procedure
/// spells and affectors. Without a template, an emitter that a procedure plays continues that procedure with a new
/// copy.
class Emitter : public Spell {
    ZORVAN_CLASS(Emitter, Spell)
public:
    Ptr<ProcedureNode> sourceProcedure; ///< The template that content names.
    bool overrideProcedure = false;     ///< Whether localProcedure takes the place of sourceProcedure.
    EmitSpace emitSpace = EmitSpace::world;
    /// Content's affectors, besides those on its node. All its procedures share them.
    std::vector<Ptr<ProcedureAffector>> procedureAffectors;
    std::vector<Ptr<ProcedureAffector>> localProcedureAffectorList; ///< All that are in use. Empty until Init.
    Ptr<ProcedureNode> currentEmission;                             ///< The procedure that it has made last.
    TypeEvent<ProcedureNode*> onEmit;
    TypeEvent<ProcedureNode*> onDead; ///< Not raised for a procedure that is killed.

    Emitter();
    ~Emitter() override;

    void Init() override;
    void InitSub() override;
    void Attach(Skill* parent) override;
    void Reset() override;
    using Spell::Affect;
    /// Forgets its earlier procedures and emits one.
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Lets its procedure spells count their plays anew.
    void Cast() override;

    /// Returns the template in use, or null.
    ProcedureNode* GetProcedure() const { return overrideProcedure ? localProcedure : sourceProcedure; }
    /// Uses a template in place of content's; null goes back to that.
    void SetLocalProcedure(ProcedureNode* value);
    /// Replaces content's template, and drops a local one.
    void SetProcedure(ProcedureNode* value);
    /// Returns the local template, which is made as a copy of content's when there is none.
    ProcedureNode* BuildLocalProcedure();
    /// Returns whether it emits the given template or a local copy of that.
    bool ProcedureEqual(const ProcedureNode* value) const;

    /// Emits the template and the procedure spells of another spell from now on. Pass null to end that.
    void SetBulletOverride(BulletOverrideSpell* value);

    ProcedureSpells* GetProcedureSpells() const override { return localProcedureSpellList; }
    void SetProcedureSpells(ProcedureSpells* value) override;
    /// Hands a spell to all later procedures, behind the spells of the same order.
    void AddLocalProcedureSpell(Spell& spell);
    void AddLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    void RemoveLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    /// Hands the spells to all later procedures, even after another Init.
    void AddProcedureSpells(const std::vector<Ptr<Spell>>& spells);
    /// Takes back what AddProcedureSpells has given.
    void RemoveProcedureSpells(const std::vector<Ptr<Spell>>& spells);

    /// Makes one procedure of the override's template or its own, and returns it or null. EmitEnd sets it off.
    ProcedureNode* Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale);
    /// Makes one procedure of a given template. Only a bullet emitter does that; the others return null.
    virtual ProcedureNode* Emit(ProcedureNode* source, Skill* target, Vec3 position, const Quat& rotation, Vec3 scale);
    /// Copies a template, places it and applies the affectors, but does not initialise it. Returns null when there is
    /// no template to be found.
    virtual ProcedureNode* InstanceProcedure(ProcedureNode* source, Skill* target, Vec3 position, const Quat& rotation,
                                             Node* parentNode);
    /// Uses a new procedure and tells the listeners. Null is ignored.
    void EmitEnd(ProcedureNode* procedure);
    void NotifyDead(ProcedureNode& procedure);

    std::vector<Ptr<ProcedureNode>> GetEmissions() override { return instanceList.GetAll(); }
    int GetEmissionCount() override { return instanceList.GetCount(); }
    float GetDamageScale() const override { return _damageScale; }
    void SetDamageScale(float value) override { _damageScale = value; }
    /// Returns whether its procedures get the target of the emission as their own.
    virtual bool IsFollowTarget() const { return false; }
    virtual void SetFollowTarget(bool value) {}
    /// Returns the ticks a second of its procedures, or null.
    virtual FloatPropertyNode* GetAffectSpeedNode() const { return nullptr; }
    virtual void SetAffectSpeedNode(FloatPropertyNode* value) {}

protected:
    Ptr<Node> _emitNode; ///< The parent of a bullet emitter's procedures in a local space.
    EmissionList instanceList;
    std::vector<Ptr<EmitAffector>> localEmitterAffectorList;

    /// Forgets its earlier procedures, and makes and initialises one that has the target. Returns it, or null.
    ProcedureNode* InitSingle(Skill* target, Vec3 position, const Quat& rotation, Node& parentNode);
    /// When a procedure plays this emitter, lets the new procedure's caster tell that one of the end of its cast.
    /// Returns whether it did.
    bool HandOverCastListeners(ProcedureNode& procedure);

private:
    std::vector<PriorityProcedure> _randProcedures; ///< To pick from when there is no template.
    std::vector<Ptr<Spell>> _procedureSpells;
    std::vector<Ptr<EmitAffector>> _emitterAffectors;
    int _maxInstance = 0;     ///< With one more than this, the oldest procedure fades; 0 is no limit.
    float _damageScale = 100; ///< Percent.

    Ptr<ProcedureNode> localProcedure;
    Ref<ProcedureSpells> localProcedureSpellList;
    Ptr<EmitterBulletReference> localBulletReference;
    Ptr<BulletOverrideSpell> bulletOverrideSpell;

    ProcedureNode* ChooseTemplate(ProcedureNode* source) const;
    ProcedureNode& Place(const ProcedureNode& original, Skill* target, Vec3 position, const Quat& rotation,
                         Node* parentNode) const;
};

/// Emits onto its target, and nothing without one.
class TargetEmitter : public Emitter {
    ZORVAN_CLASS(TargetEmitter, Emitter)
public:
    using Emitter::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
};

} // namespace Zorvan::Game::Earlier
