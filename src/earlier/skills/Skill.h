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

/// Whatever acts in a fight: an item, a fighter's own body, a bullet, a buff. It does little itself: its caster turns a
/// use into a cast, its spell affects the targets, its attacker works out the damage and its magic holds the costs.
class Skill : public Actor {
    ZORVAN_CLASS(Skill, Actor)
public:
    std::vector<std::string> tags;

    // Its components. Init fills the slots that content has left empty.

    Ptr<Spell> spell;
    Ptr<PropertyAffix> propertyAffix;
    Ptr<FunctionAffix> functionAffix;
    Ptr<CompositeAffix> compositeAffix;
    Ptr<Weapon> weapon;
    Ptr<Elixir> elixir;
    Ptr<Rune> rune;
    Ptr<Affix> affix;

    Ref<SkillPropertyHandler> propertyHandler; ///< Its stats, which whoever makes the skill sets. May be null.
    Ref<BuffHandler> buffHandler;              ///< The buffs on it. May be null.

    Skill();
    ~Skill() override;

    /// Finds and binds its components, initialises them, and then the skills on its children.
    virtual void Init();
    /// Queues a cast on its owner, or casts at once when the caster takes no turn.
    virtual void Use();
    /// Casts at once, whatever its owner is doing.
    virtual void ImmediateUse();
    virtual void Cancel();
    /// Items and buffs begin and stop acting on their owner here.
    virtual void Attach() {}
    virtual void Detach() {}
    virtual void Refresh();
    virtual void Reset();
    /// Takes a hit. Only a fighter's body does anything with it.
    virtual void Receive(Damage& damage) {}

    /// Attaches an entry to the stat of a key in its own table, or else in that of its owner's body. A key that neither
    /// has is an error line, and returns false.
    virtual bool AddProperty(std::string_view key, Property& property);
    virtual bool RemoveProperty(std::string_view key, Property& property);
    bool AddProperty(Property& property) { return AddProperty(property.key, property); }
    bool RemoveProperty(Property& property) { return RemoveProperty(property.key, property); }
    /// Returns the stat of a key, or null.
    virtual PropertyNode* GetProperty(std::string_view key) const;

    // What only some kinds of skill have. The others return null or 0, and ignore what is set.

    virtual BattleCharacter* GetOwner() const { return nullptr; }
    virtual void SetOwner(BattleCharacter* value) {}
    virtual int GetId() const { return 0; }
    virtual void SetId(int value) {}
    virtual ItemSource* GetSource() const { return nullptr; }
    virtual void SetSource(ItemSource* value) {}
    virtual SkillGroupId GetGroupId() const { return SkillGroupId::body; }
    virtual void SetGroupId(SkillGroupId value) {}
    /// Returns the template that it was made from.
    virtual Skill* GetPrefab() const { return nullptr; }

    /// Returns the body of its owner, or null.
    virtual ProxySkill* GetProxy();
    /// Returns the skill at the top of the tree of skills that it belongs to.
    virtual Skill* GetRoot() { return this; }
    virtual Caster* GetCaster() const { return _caster; }
    virtual void SetCaster(Caster* value) { _caster = value; }
    virtual Magic* GetMagic() const { return _magic; }
    virtual void SetMagic(Magic* value) { _magic = value; }
    /// Returns the list of the affixes on it, or null.
    virtual AffixHandler* GetAffixHandler() const;
    virtual void SetAffixHandler(AffixHandler* value);
    virtual Skill* GetTarget() const { return _target; }
    virtual void SetTarget(Skill* value) { _target = value; }
    virtual bool IsTargetAlive() const { return static_cast<bool>(_target); }
    /// Returns the way that its node's x axis points.
    virtual Vec2 GetDirection() const;
    virtual void SetDirection(Vec2 value);
    virtual Vec3 GetCenter() const { return GetNode().GetPosition(); }
    /// Returns the reference attacker, or else the main attacker, or null.
    Attacker* GetAttacker() const;
    void SetAttacker(Attacker* value);

    /// Returns its owner if that is a hero. For the skill itself as an item, a bullet and so on there is As<Item>().
    Hero* GetHero() const;

    bool ConstainsTag(std::string_view tag) const;
    bool ConstainsTag(int tagHash) const;

    /// Returns the skill of the given kind of item in a group of the skill's owner, or the group's main skill when the
    /// source is null. A search in a treasure group goes on through the following ones and the amulets.
    static Skill* FindAttachTarget(const Skill& skill, SkillGroupId groupId, const ItemSource* source);

protected:
    Ptr<Caster> _caster;
    Ptr<Magic> _magic;
    Ptr<MainAttacker> _mainAttacker;
    Ptr<ReferenceAttacker> _referenceAttacker;
    Ref<AffixHandler> _affixHandler;
    Ptr<Skill> _target;
    /// The components that Init has found on its own node, in the order in which they are initialised.
    std::vector<Ptr<SkillComponent>> ownComponents;

    /// Fills an empty slot with the component of that class on its node, and binds that.
    template<class T> void GetSkillComponent(Ptr<T>& slot) {
        if (slot || !(slot = Get<T>())) return;
        slot->PreInit(*this);
        ownComponents.emplace_back(slot.Get());
    }
    void GetSpellComponent();

private:
    std::vector<int> tagHashList;
};

/// A skill on a child of another skill's node. Every procedure is one.
class NodeSkill : public Skill {
    ZORVAN_CLASS(NodeSkill, Skill)
public:
    Skill* GetRoot() override { return _root ? _root.Get() : this; }
    void SetRoot(Skill* root) { _root = root; }

private:
    Ptr<Skill> _root;
};

} // namespace Zorvan::Game::Earlier
