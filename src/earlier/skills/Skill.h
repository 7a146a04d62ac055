#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "earlier/skills/SkillGroupId.h"
#include "earlier/stats/PropertyHandler.h"
#include "framework/actors/Actor.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

using SkillEvent = TypeEvent<Skill*>;

/// The base of everything that acts in a fight, such as items, fighters' bodies, bullets and buffs. Its components do
/// the work: the caster starts a cast, the spell affects the targets, the attacker calculates the damage, and the magic
/// holds the costs.
class Skill : public Actor {
    ZORVAN_CLASS(Skill, Actor)
public:
    std::vector<std::string> tags;

    // The skill's components. Init fills those that content has left empty.

    Ptr<Spell> spell;
    Ptr<PropertyAffix> propertyAffix;
    Ptr<FunctionAffix> functionAffix;
    Ptr<CompositeAffix> compositeAffix;
    Ptr<Weapon> weapon;
    Ptr<Elixir> elixir;
    Ptr<Rune> rune;
    Ptr<Affix> affix;

    /// The skill's stats. The code that creates the skill sets them. May be null.
    Ref<SkillPropertyHandler> propertyHandler;
    Ref<BuffHandler> buffHandler; ///< The buffs on this skill. May be null.

    Skill();
    ~Skill() override;

    /// Finds and initialises the components on this node, and then the skills on the child nodes.
    virtual void Init();
    /// Casts the skill as soon as its owner is free to act. Some casters cast at once, even if the owner is busy.
    virtual void Use();
    /// Casts at once, even if the owner is busy.
    virtual void ImmediateUse();
    /// Stops the current cast.
    virtual void Cancel();
    /// Starts the effect of an item, bullet, area or buff. Does nothing in other skills.
    virtual void Attach() {}
    /// Ends the effect of an item, bullet, area or buff. Does nothing in other skills.
    virtual void Detach() {}
    virtual void Refresh();
    virtual void Reset();
    /// Takes a hit. Only a fighter's body, a ProxySkill, reacts to it.
    virtual void Receive(Damage& damage) {}

    /// Attaches a property to the stat with the given key. Looks for the stat in this skill, and then in the owner's
    /// body. If neither has it, logs an error and returns false.
    virtual bool AddProperty(std::string_view key, Property& property);
    /// Detaches a property from the stat with the given key. Returns false if there is no such stat.
    virtual bool RemoveProperty(std::string_view key, Property& property);
    bool AddProperty(Property& property) { return AddProperty(property.key, property); }
    bool RemoveProperty(Property& property) { return RemoveProperty(property.key, property); }
    /// Returns the stat with the given key, or null. The game never calls this.
    virtual PropertyNode* GetProperty(std::string_view key) const;

    // The functions below do something only in some kinds of skill. In the others they return null or 0, and ignore
    // what is set.

    virtual BattleCharacter* GetOwner() const { return nullptr; }
    virtual void SetOwner(BattleCharacter* value) {}
    virtual int GetId() const { return 0; }
    virtual void SetId(int value) {}
    virtual ItemSource* GetSource() const { return nullptr; }
    virtual void SetSource(ItemSource* value) {}
    virtual SkillGroupId GetGroupId() const { return SkillGroupId::body; }
    /// Nothing calls this.
    virtual void SetGroupId(SkillGroupId value) {}
    /// Returns the template that this skill was copied from, or null.
    virtual Skill* GetPrefab() const { return nullptr; }

    /// Returns the body of the skill's owner, or null if the skill has no owner.
    virtual ProxySkill* GetProxy();
    /// Returns the topmost skill of the tree to which this skill belongs.
    virtual Skill* GetRoot() { return this; }
    virtual Caster* GetCaster() const { return _caster; }
    virtual void SetCaster(Caster* value) { _caster = value; }
    virtual Magic* GetMagic() const { return _magic; }
    virtual void SetMagic(Magic* value) { _magic = value; }
    /// Returns the list of the affixes that act on this skill, or null.
    virtual AffixHandler* GetAffixHandler() const;
    /// Nothing calls this.
    virtual void SetAffixHandler(AffixHandler* value);
    virtual Skill* GetTarget() const { return _target; }
    virtual void SetTarget(Skill* value) { _target = value; }
    virtual bool IsTargetAlive() const { return static_cast<bool>(_target); }
    /// Returns the direction of the node's x axis.
    virtual Vec2 GetDirection() const;
    /// Nothing calls this.
    virtual void SetDirection(Vec2 value);
    virtual Vec3 GetCenter() const { return GetNode().GetPosition(); }
    /// Returns the ReferenceAttacker if there is one, and otherwise the MainAttacker, which may be null.
    Attacker* GetAttacker() const;
    void SetAttacker(Attacker* value);

    /// Returns the owner if the owner is a hero, and otherwise null.
    Hero* GetHero() const;

    /// Nothing calls this.
    bool ConstainsTag(std::string_view tag) const;
    bool ConstainsTag(int tagHash) const;

    /// Looks for the skill that was made from `source` in one skill group of the fighter who owns `skill`. If `source`
    /// is null, returns the main skill of the group. Returns null if there is no such skill. If groupId is a treasure
    /// group, the search continues in the next treasure groups and in the amulets.
    static Skill* FindAttachTarget(const Skill& skill, SkillGroupId groupId, const ItemSource* source);

protected:
    Ptr<Caster> _caster;
    Ptr<Magic> _magic;
    Ptr<MainAttacker> _mainAttacker;
    Ptr<ReferenceAttacker> _referenceAttacker;
    Ref<AffixHandler> _affixHandler;
    Ptr<Skill> _target;
    /// The components that Init has found on this node, in the order in which they are initialised.
    std::vector<Ptr<SkillComponent>> ownComponents;

    /// If `slot` is null, sets it to the component of class T on this node, if there is one.
    template<class T> void GetSkillComponent(Ptr<T>& slot) {
        if (slot || !(slot = Get<T>())) return;
        slot->PreInit(*this);
        ownComponents.emplace_back(slot.Get());
    }
    /// Initialises the Spell on this node. A spell of the type SpellProcedureType::skill becomes the skill's own spell.
    void GetSpellComponent();

private:
    std::vector<int> tagHashList;
};

/// A skill on a child node of another skill, such as a bullet, an area or a buff.
class NodeSkill : public Skill {
    ZORVAN_CLASS(NodeSkill, Skill)
public:
    Skill* GetRoot() override { return _root ? _root.Get() : this; }
    void SetRoot(Skill* root) { _root = root; }

private:
    Ptr<Skill> _root;
};

} // namespace Zorvan::Game::Earlier
