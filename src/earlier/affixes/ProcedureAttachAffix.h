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

/// A template that an emitter fires only while the hero owns a certain item.
struct ProcedureItemNode {
    Ptr<ItemSource> itemSource;
    Ptr<ProcedureNode> procedure;

    static void Describe(RecordBuilder<ProcedureItemNode>& record);
};

/// Upgrades what another skill fires: it gives that skill's shots more spells, may replace their template, and attaches
/// further affixes with them. The target may also be an attack spell, a dash or a gun's last shot.
class ProcedureAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(ProcedureAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override { DetachAll(); }
    void DetachAll() override;
    void SharedAttach(Skill* target) override;

    /// Hears of each change of the hero's inventory, which may bring a named spell or a needed item.
    void ListenSkill(Skill* changed);
    /// Borrows the parts of the affix of the item that it shares.
    void InitShared();
    /// Finds the targets that _attach names.
    void GetAttachProcedure();
    void GetTargetSelfEnterProcedureAffector();
    void SetProcedure(Emitter& emitter);
    /// Returns the node's template if the hero owns its item, and else null.
    ProcedureNode* GetItemNodeProcedure(const ProcedureItemNode& node);
    void AttachByNames();
    /// These give its parts to the targets, or take them back.
    void SetSpells(bool value);
    void SetEmitterSpell(Emitter& emitter, bool value);
    void SetSelfEnterProcedureAffector(bool value);

private:
    /// What it attaches. An affix that shares another item holds that item's very parts.
    struct Parts : Counted {
        std::vector<Ptr<Spell>> spells;
        std::vector<Ptr<PropertyAffix>> propertyAffixes;
        std::vector<Ptr<FunctionAffix>> functionAffixes;
        std::vector<Ptr<Emitter>> targetEmitters; ///< The emitters that _attach names by several indexes.
    };

    Ptr<ProcedureNode> _procedure; ///< Replaces the target's template.
    std::vector<ProcedureItemNode> _procedureItemNodes;
    std::vector<Ptr<Spell>> _spells;
    std::vector<SpellSourceTarget> _spellSources;
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
    std::vector<Ptr<FunctionAffix>> _functionAffixes;
    Ptr<ItemSource> _sharedAttach; ///< The item whose parts it borrows.
    SpellSourceTarget _attach;
    std::vector<std::string> _attachNames; ///< Spells of the hero's inventory that get the parts too.
    Ptr<Emitter> _attachEmitter;
    bool _attachGunCaster = false; ///< The spells play when the target's gun stops.
    bool _dataOnly = false;        ///< It only holds parts for others to borrow.

    Ref<Parts> parts = MakeRef<Parts>();
    Ptr<Emitter> targetEmitter;
    Ptr<SelfEnterProcedureAffector> targetSelfEnterProcedureAffector;
    Ptr<AttackSpell> targetAttackSpell;
    Ptr<Dash> targetDash;
    Ptr<GunCaster> targetGunCaster;
    /// The emitters that hold its spells at present, so that each gets them once and each loses them.
    std::vector<Ptr<Emitter>> servedEmitters;
    std::vector<Ptr<Emitter>> sharedEmitters; ///< Those that SharedAttach has named. Each Attach serves them again.

    void SetTargets(Spell* spell);
    void SetAffixes(bool value);
};

/// One change that a ParameterProcedureAttachAffix makes.
struct ProcedureAttachParameter {
    Ptr<ProcedureNode> procedure;
    SpellSourceTarget attach;
    std::vector<Ptr<Spell>> spells;
    std::vector<Ptr<PropertyAffix>> attackerPropertyAffixes;
    std::vector<Ptr<FunctionAffix>> attackerFunctionAffixes;

    static void Describe(RecordBuilder<ProcedureAttachParameter>& record);
};

/// Gives several spells a new template, more spells and other stats, for good.
class ParameterProcedureAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(ParameterProcedureAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    /// Returns the first spell that the description names, or else the parent's.
    Spell* GetAttachSpell(const SpellSourceTarget& attach) const;
    void SetSpellProcedure(Spell& spell, const ProcedureAttachParameter& parameter);

private:
    std::vector<ProcedureAttachParameter> _attachParameters;
};

/// Changes the chance or the count of a spell that another item has put on the parent's shots.
class ProcedureSpellPropertyAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(ProcedureSpellPropertyAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override { DetachAll(); }
    void DetachAll() override;
    /// Returns the spell that it changes, as the parent's emitter holds it, or null.
    ProcedureSpell* GetProcedureSpell() const;

private:
    Ptr<ItemSource> _procedureSpellSource; ///< The item whose spell is changed.
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
    std::vector<Ptr<PropertyAffix>> localPropertyAffixes;
};

} // namespace Zorvan::Game::Earlier
