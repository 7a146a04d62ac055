#pragma once

#include <vector>

#include "framework/basics/TypeEvent.h"
#include "tree/base/Describable.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

/// Listeners of a procedure that content or code binds.
using FProcedureEvent = TypeEvent<FProbe*>;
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
    /// Content may write the list of spells alone.
    static constexpr std::string_view ShortField = "spells";

    virtual void Construct() {}
    virtual void Init(FProbe* probe = nullptr);
    /// Lets this hook also play what another one holds. Native listeners are not taken over.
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
    /// Listeners that survive Init, and those that do not.
    CallbackList<FProbe*>& NativeData() { return nativeDataEvent; }
    CallbackList<FProbe*>& Native() { return nativeEvent; }
    bool ContainsMethod(const ProcedureDelegate& method) const { return nativeEvent.Contains(method); }

    SpellBranch* GetSpellObject() const;
    void SetSpellObject(SpellBranch* value);
    const std::vector<Ptr<SpellBranch>>& GetSpellObjects() const { return spellBranchList; }
    /// The spell branches that content has set.
    const std::vector<Ptr<SpellBranch>>& GetSpells() const { return spells; }

    SpellLeaf* GetSpell() const { return spellLeafList.empty() ? nullptr : spellLeafList.front().Get(); }
    void SetSpell(SpellLeaf* value);
    /// Until the next Init. None is reported and left out.
    void AddSpell(SpellLeaf* leaf);
    /// The leaves that were made with the owner, and those that play now.
    std::vector<Ptr<SpellLeaf>>& GetActionDefine() { return initSpellLeafList; }
    std::vector<Ptr<SpellLeaf>>& GetAction() { return spellLeafList; }

    ObjectBase* GetObject() const { return thisObject; }
    void SetObject(ObjectBase* value) { thisObject = value; }

    /// A builder lends one spell to the hooks of many objects. A spell that counts keeps its count with each of these
    /// hooks: KeepCount starts one at 0, which lasts until the next Init, and FindCount gives that of the innermost
    /// hook which is performing now, or none. The answer is good until the next spell is played.
    void KeepCount(const SpellLeaf* spell);
    static int* FindCount(const SpellLeaf* spell);

private:
    struct LentCount {
        const SpellLeaf* spell;
        int count;
    };
    struct Performance;

    std::vector<Ptr<SpellBranch>> spells;
    FProcedureEvent delegates;
    Ptr<ObjectBase> thisObject;
    std::vector<Ptr<SpellBranch>> spellBranchList;
    std::vector<Ptr<SpellLeaf>> initSpellLeafList;
    std::vector<Ptr<SpellLeaf>> spellLeafList;
    /// Whose listeners are called after this procedure's own.
    std::vector<Ptr<FProcedure>> eventList;
    std::vector<LentCount> lentCounts;
    bool isInitialised = false;
    CallbackList<FProbe*> nativeDataEvent;
    CallbackList<FProbe*> nativeEvent;
};

/// The procedure, the leaf it belongs to, and the probe it performs with.
using FProcedureSourceEvent = Event<FProcedure*, SkillLeaf*, FProbe*>;

/// What content says about a hook on a template: from it the procedures of newly made leaves are filled.
class FProcedureSourceData : public PlainObject, public IPropertyDescribable {
    ZORVAN_CLASS(FProcedureSourceData, PlainObject)
public:
    static constexpr std::string_view ShortField = "spells";

    virtual void LoadData();
    virtual void Attach(SkillLeaf* leaf, FProbe* probe);
    /// Fills a leaf's procedure with spells of its own, made by the sources.
    virtual void CreateAction(FProcedure* procedure, SkillLeaf* leaf, FProbe* probe);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Listeners added at run time do not count.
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
