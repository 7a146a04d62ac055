#pragma once

#include <vector>

#include "framework/basics/TypeEvent.h"
#include "tree/base/Describable.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

/// The event of a procedure. Content and code can add listeners to it.
using FProcedureEvent = TypeEvent<FProbe*>;
/// A callback that can listen to a procedure.
using ProcedureDelegate = Callback<FProbe*>;

/// A hook that a leaf owns, such as "the bullet hits" or "the wand is used". Perform plays the hook's spells and calls
/// its listeners in this order: the spells from content, the added spells, the listeners of BindDelegate, the listeners
/// in NativeData, the listeners in Native.
///
/// A pooled owner calls Init at the start of each life. Init removes the added spells, the added procedures and the
/// listeners in Native. It keeps the listeners of BindDelegate and those in NativeData.
class FProcedure : public PlainObject, public IPropertyDescribable {
    ZORVAN_CLASS(FProcedure, PlainObject)
public:
    /// If content writes a plain value for a hook instead of a record, the value is stored in the field with this name.
    static constexpr std::string_view ShortField = "spells";

    Ptr<ObjectBase> thisObject;                    ///< The branch or chunk that has this hook.
    std::vector<Ptr<SpellLeaf>> initSpellLeafList; ///< Init copies these spells into spellLeafList.
    std::vector<Ptr<SpellLeaf>> spellLeafList;     ///< The spells that play in the owner's current life.

    virtual void Construct() {}
    virtual void Init(FProbe* probe = nullptr);
    /// Until the next Init, this hook also does what `other` does, except for the spells in GetSpells of `other` and
    /// the listeners in its NativeData and Native.
    virtual void AddProcedure(FProcedure* other);
    /// Tells the spells of this hook that `parent` now plays them, too.
    virtual void Combined(FProcedure* parent);
    virtual void Perform(FProbe* probe = nullptr);
    /// Attaches the hook's spells as affixes to the object that the probe names.
    virtual void Attach(FProbe* probe);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual bool IsBound() const;

    void BindDelegate(const FProcedureEvent::Listener& function) { delegates.AddListener(function); }
    void UnbindDelegate(const FProcedureEvent::Listener& function) { delegates.RemoveListener(function); }
    /// Returns the list for listeners that stay when the hook's owner returns to the pool and is used again.
    CallbackList<FProbe*>& NativeData() { return nativeDataEvent; }
    /// Returns the list for listeners that stay until the next Init.
    CallbackList<FProbe*>& Native() { return nativeEvent; }
    bool ContainsMethod(const ProcedureDelegate& method) const { return nativeEvent.Contains(method); }

    /// Returns the first spell branch that was added since the last Init, or null.
    SpellBranch* GetSpellObject() const;
    /// Replaces the first spell branch that was added since the last Init. Adds `value` if there is none.
    void SetSpellObject(SpellBranch* value);
    /// Returns the spell branches that were added since the last Init.
    const std::vector<Ptr<SpellBranch>>& GetSpellObjects() const { return spellBranchList; }
    /// Returns the spell branches that content has set.
    const std::vector<Ptr<SpellBranch>>& GetSpells() const { return spells; }

    /// Returns the first spell leaf that this hook plays in the owner's current life, or null.
    SpellLeaf* GetSpell() const { return spellLeafList.empty() ? nullptr : spellLeafList.front().Get(); }
    /// Replaces the first spell that this hook plays. If there is none, adds `value`. The next Init undoes this.
    void SetSpell(SpellLeaf* value);
    /// Adds a spell that stays until the next Init. If `leaf` is null, logs an error and adds nothing.
    void AddSpell(SpellLeaf* leaf);

    /// Gives `spell` a counter of how often this hook plays it. Other hooks can share the spell, and have their own
    /// counters. The counter begins at 0, and the next Init removes it.
    void KeepCount(const SpellLeaf* spell);
    /// Returns the counter for `spell` from the innermost running hook that has such a counter. Returns null if no
    /// running hook has one. The pointer is valid until the next spell is played.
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
    /// The procedures that were added with AddProcedure. Perform also calls the BindDelegate listeners of these
    /// procedures.
    std::vector<Ptr<FProcedure>> eventList;
    std::vector<LentCount> lentCounts;
    bool isInitialised = false;
    CallbackList<FProbe*> nativeDataEvent;
    CallbackList<FProbe*> nativeEvent;
};

/// An event whose listeners receive the procedure that fires, the leaf that owns the procedure, and the probe.
using FProcedureSourceEvent = Event<FProcedure*, SkillLeaf*, FProbe*>;

/// The spells and listeners that content sets for a hook on a template. CreateAction puts them into the hook of each
/// leaf that is created from the template.
class FProcedureSourceData : public PlainObject, public IPropertyDescribable {
    ZORVAN_CLASS(FProcedureSourceData, PlainObject)
public:
    /// If content writes a plain value instead of a record, the value is stored in the field with this name.
    static constexpr std::string_view ShortField = "spells";

    virtual void LoadData();
    virtual void Attach(SkillLeaf* leaf, FProbe* probe);
    /// Creates a spell for `leaf` from each source in `spells` and adds the new spells to `procedure`.
    virtual void CreateAction(FProcedure* procedure, SkillLeaf* leaf, FProbe* probe);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns true if content has set a spell or a listener. Listeners that code adds at run time do not count.
    virtual bool IsBound() const { return !spells.empty() || delegates.GetAuthoredCount() > 0; }

    void BindDelegate(FProcedureSourceEvent::Listener function) { delegates.AddListener(std::move(function)); }

private:
    std::vector<Ptr<AffixSourceBranch>> spells;
    FProcedureSourceEvent delegates;
};

/// The spells and listeners that content sets for a hook, as a plain record.
struct FProcedureDefine {
    std::vector<Ptr<SpellBranch>> spells;
    FProcedureEvent delegates;
    static void Describe(RecordBuilder<FProcedureDefine>& record);
};

} // namespace Zorvan::Game
