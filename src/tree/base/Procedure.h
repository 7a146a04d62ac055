#pragma once

#include <vector>

#include "framework/basics/TypeEvent.h"
#include "tree/base/Describable.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

/// The event of a procedure, to which content or code binds listeners.
using FProcedureEvent = TypeEvent<FProbe*>;
/// A callback that can listen to a procedure.
using ProcedureDelegate = Callback<FProbe*>;

/// A hook that a leaf owns, such as a bullet's hit or a wand's use. When it fires, Perform plays the hook's spells and
/// calls its listeners, always in this order: authored spell branches, added spell branches, spell leaves, events,
/// data listeners, listeners.
///
/// Init sets it back for the next use of a pooled owner: what was added meanwhile is dropped, except data listeners.
/// Listeners are heard also before the first Init. Spells that are gone are skipped.
class FProcedure : public PlainObject, public IPropertyDescribable {
    ZORVAN_CLASS(FProcedure, PlainObject)
public:
    /// Lets content write the list of spells alone.
    static constexpr std::string_view ShortField = "spells";

    Ptr<ObjectBase> thisObject;                    ///< The branch or chunk whose hook this is.
    std::vector<Ptr<SpellLeaf>> initSpellLeafList; ///< The spells that every life of the owner begins with.
    std::vector<Ptr<SpellLeaf>> spellLeafList;     ///< The spells that play in this life.

    virtual void Construct() {}
    virtual void Init(FProbe* probe = nullptr);
    /// Lets this hook also play what another one holds, except that one's native listeners.
    virtual void AddProcedure(FProcedure* other);
    /// Tells the spells that their hook now plays as part of another one.
    virtual void Combined(FProcedure* parent);
    virtual void Perform(FProbe* probe = nullptr);
    /// Attaches the spells as affixes to whatever the probe names.
    virtual void Attach(FProbe* probe);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual bool IsBound() const;

    void BindDelegate(const FProcedureEvent::Listener& function) { delegates.AddListener(function); }
    void UnbindDelegate(const FProcedureEvent::Listener& function) { delegates.RemoveListener(function); }
    /// Holds the native listeners that survive Init.
    CallbackList<FProbe*>& NativeData() { return nativeDataEvent; }
    /// Holds the native listeners that Init drops.
    CallbackList<FProbe*>& Native() { return nativeEvent; }
    bool ContainsMethod(const ProcedureDelegate& method) const { return nativeEvent.Contains(method); }

    /// Returns the first of the added spell branches, or null.
    SpellBranch* GetSpellObject() const;
    /// Puts a spell branch in the place of the first one that was added.
    void SetSpellObject(SpellBranch* value);
    /// Returns the spell branches that were added in this life.
    const std::vector<Ptr<SpellBranch>>& GetSpellObjects() const { return spellBranchList; }
    /// Returns the spell branches that content has set.
    const std::vector<Ptr<SpellBranch>>& GetSpells() const { return spells; }

    /// Returns the first spell of this life, or null.
    SpellLeaf* GetSpell() const { return spellLeafList.empty() ? nullptr : spellLeafList.front().Get(); }
    /// Puts a spell in the place of the first one of this life.
    void SetSpell(SpellLeaf* value);
    /// Adds a spell until the next Init. Null is reported and left out.
    void AddSpell(SpellLeaf* leaf);

    /// Starts a count at 0 for a spell that counts its plays, and keeps it until the next Init. A builder lends one
    /// spell to the hooks of many objects, so the count is kept with each hook instead of the spell.
    void KeepCount(const SpellLeaf* spell);
    /// Returns the count that the innermost of the hooks which are performing now keeps for a spell, or null. The
    /// pointer is good until the next spell is played.
    static int* FindCount(const SpellLeaf* spell);

private:
    struct LentCount {
        const SpellLeaf* spell;
        int count;
    };
    struct Performance;

    std::vector<Ptr<SpellBranch>> spells;
    FProcedureEvent delegates;
    std::vector<Ptr<SpellBranch>> spellBranchList;
    /// The procedures that were added to this one, whose listeners are called after its own.
    std::vector<Ptr<FProcedure>> eventList;
    std::vector<LentCount> lentCounts;
    bool isInitialised = false;
    CallbackList<FProbe*> nativeDataEvent;
    CallbackList<FProbe*> nativeEvent;
};

/// An event that gets the procedure that fires, the leaf it belongs to, and the probe that it performs with.
using FProcedureSourceEvent = Event<FProcedure*, SkillLeaf*, FProbe*>;

/// Holds what content says about a hook on a template. It fills the procedures of the leaves that are made from there.
class FProcedureSourceData : public PlainObject, public IPropertyDescribable {
    ZORVAN_CLASS(FProcedureSourceData, PlainObject)
public:
    /// Lets content write the list of spells alone.
    static constexpr std::string_view ShortField = "spells";

    virtual void LoadData();
    virtual void Attach(SkillLeaf* leaf, FProbe* probe);
    /// Fills a leaf's procedure with spells of its own, made by the sources.
    virtual void CreateAction(FProcedure* procedure, SkillLeaf* leaf, FProbe* probe);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns true if content has set a spell or a listener; listeners added at run time do not count.
    virtual bool IsBound() const { return !spells.empty() || delegates.GetAuthoredCount() > 0; }

    void BindDelegate(FProcedureSourceEvent::Listener function) { delegates.AddListener(std::move(function)); }

private:
    std::vector<Ptr<AffixSourceBranch>> spells;
    FProcedureSourceEvent delegates;
};

/// The authored half of a procedure, where only the record is wanted.
struct FProcedureDefine {
    std::vector<Ptr<SpellBranch>> spells;
    FProcedureEvent delegates;
    static void Describe(RecordBuilder<FProcedureDefine>& record);
};

} // namespace Zorvan::Game
