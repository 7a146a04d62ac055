#pragma once

#include <string>
#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"

namespace Zorvan::Game::Earlier {

class AttackSpell;
class Dash;
class GunCaster;
class SelfEnterProcedureAffector;

/// A shot template that an emitter switches to if the hero owns the given item.
struct ProcedureItemNode {
    Ptr<ItemSource> itemSource;
    Ptr<ProcedureNode> procedure;

    static void Describe(RecordBuilder<ProcedureItemNode>& record);
};

/// Upgrades the shots of another skill, for example so that arrows explode. It adds spells to the shots, may replace
/// their template, and attaches further affixes to the skill. Attack spells, dashes and the last shot of a GunCaster
/// can be upgraded too.
class ProcedureAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(ProcedureAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override { DetachAll(); }
    void DetachAll() override;
    void SharedAttach(Skill* target) override;

    /// Called when the hero's inventory has changed. Looks again for the spells in _attachNames and the items in
    /// _procedureItemNodes.
    void ListenSkill(Skill* changed);
    /// Makes this affix use the spells and affixes of the _sharedAttach item, if the hero owns that item.
    void InitShared();
    /// Finds the emitters, the attack spell or the dash that _attach selects. SetSpells then upgrades them.
    void GetAttachProcedure();
    /// Sets targetSelfEnterProcedureAffector to the first SelfEnterProcedureAffector of the target emitter.
    void GetTargetSelfEnterProcedureAffector();
    /// Replaces the emitter's shot template with the template that this affix provides. Does nothing if this affix
    /// provides none.
    void SetProcedure(Emitter& emitter);
    /// Returns the shot template in "node" if the hero owns the item in "node", and otherwise null.
    ProcedureNode* GetItemNodeProcedure(const ProcedureItemNode& node);
    /// Upgrades the spells of the hero that are named in _attachNames: their shots also play this affix's spells.
    void AttachByNames();
    /// If value is true, adds this affix's spells and affixes to all targets that Attach has found. Otherwise removes
    /// them from the targets.
    void SetSpells(bool value);
    void SetEmitterSpell(Emitter& emitter, bool value);
    void SetSelfEnterProcedureAffector(bool value);

private:
    /// The spells and affixes that a ProcedureAttachAffix adds to its targets. An affix with _sharedAttach uses the
    /// Parts object of the other item's affix.
    struct Parts : Counted {
        std::vector<Ptr<Spell>> spells;
        std::vector<Ptr<PropertyAffix>> propertyAffixes;
        std::vector<Ptr<FunctionAffix>> functionAffixes;
        /// The emitters to upgrade, if _attach lists several spell indexes. Otherwise empty.
        std::vector<Ptr<Emitter>> targetEmitters;
    };

    Ptr<ProcedureNode> _procedure; ///< If set, replaces the shot template of the target emitter.
    std::vector<ProcedureItemNode> _procedureItemNodes;
    std::vector<Ptr<Spell>> _spells;
    std::vector<SpellSourceTarget> _spellSources;
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
    std::vector<Ptr<FunctionAffix>> _functionAffixes;
    /// If set, this affix adds the spells and affixes of this item to its targets, and not its own.
    Ptr<ItemSource> _sharedAttach;
    SpellSourceTarget _attach;
    /// Names of the hero's spells that this affix upgrades. The target that _attach selects is upgraded, too.
    std::vector<std::string> _attachNames;
    Ptr<Emitter> _attachEmitter;
    /// If true, this affix's spells are not added to the shots. They play when the target's GunCaster stops shooting.
    bool _attachGunCaster = false;
    /// If true, this affix upgrades no skill. It only holds spells and affixes that other items use.
    bool _dataOnly = false;

    Ref<Parts> parts = MakeRef<Parts>();
    Ptr<Emitter> targetEmitter;
    Ptr<SelfEnterProcedureAffector> targetSelfEnterProcedureAffector;
    Ptr<AttackSpell> targetAttackSpell;
    Ptr<Dash> targetDash;
    Ptr<GunCaster> targetGunCaster;
    /// The emitters that currently have the spells of this affix.
    std::vector<Ptr<Emitter>> servedEmitters;
    /// The emitters that SharedAttach has upgraded. Each call of Attach adds this affix's spells to these emitters
    /// again.
    std::vector<Ptr<Emitter>> sharedEmitters;

    void SetTargets(Spell* spell);
    void SetAffixes(bool value);
};

/// One spell that a ParameterProcedureAttachAffix changes, with its new shot template, its additional spells and the
/// affixes for its attacker.
struct ProcedureAttachParameter {
    Ptr<ProcedureNode> procedure;
    SpellSourceTarget attach;
    std::vector<Ptr<Spell>> spells;
    std::vector<Ptr<PropertyAffix>> attackerPropertyAffixes;
    std::vector<Ptr<FunctionAffix>> attackerFunctionAffixes;

    static void Describe(RecordBuilder<ProcedureAttachParameter>& record);
};

/// Gives several spells a new shot template, additional spells and changed damage stats. Detaching the affix does not
/// undo this.
class ParameterProcedureAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(ParameterProcedureAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    /// Returns the first spell that "attach" names, or else the main spell of the parent skill. May return null.
    Spell* GetAttachSpell(const SpellSourceTarget& attach) const;
    void SetSpellProcedure(Spell& spell, const ProcedureAttachParameter& parameter);

private:
    std::vector<ProcedureAttachParameter> _attachParameters;
};

/// Changes a spell that another item has added to the parent skill's shots. Changes either the chance that a shot plays
/// the spell, or how often a shot can play the spell.
class ProcedureSpellPropertyAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(ProcedureSpellPropertyAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override { DetachAll(); }
    void DetachAll() override;
    /// Returns the spell whose chance or count this affix changes. Returns null if the parent skill's shots have no
    /// such spell.
    ProcedureSpell* GetProcedureSpell() const;

private:
    /// The item whose spell this affix changes. This item has added the spell to the parent skill's shots.
    Ptr<ItemSource> _procedureSpellSource;
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
    std::vector<Ptr<PropertyAffix>> localPropertyAffixes;
};

} // namespace Zorvan::Game::Earlier
