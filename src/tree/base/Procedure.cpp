/*
 * Plays the spells and calls the listeners of a hook. CreateAction puts spells made from a
 * template's sources into initSpellLeafList, Init copies that list into spellLeafList for one
 * life, and Perform runs the lists. AddProcedure merges another hook's added spells and bound
 * listeners into this one. While Perform runs, the hook stands in a chain that all hooks share,
 * and FindCount searches it for the counters that KeepCount made.
 */
#include "tree/base/Procedure.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FProcedure, spells, delegates);

ZORVAN_FIELDS(FProcedureSourceData, spells, delegates);

ZORVAN_RECORD(FProcedureDefine, spells, delegates);

/// One entry in the chain of procedures that are running now. The chain leads from the innermost procedure outwards.
struct FProcedure::Performance {
    static inline Performance* innermost = nullptr;

    FProcedure& procedure;
    Performance* outer;

    // Puts this entry in front of the chain and remembers the former front. If a spell of hook A
    // performs hook B, the chain reads B, A until B has finished.
    explicit Performance(FProcedure& procedure) : procedure(procedure), outer(std::exchange(innermost, this)) {}
    ~Performance() { innermost = outer; }
    Performance(const Performance&) = delete;
};

void FProcedure::Init(FProbe*) {
    spellBranchList.clear();
    // Overwrites what the last life added or replaced, so SetSpell and AddSpell have an effect
    // only if they run after Init.
    spellLeafList = initSpellLeafList;
    eventList.clear();
    lentCounts.clear();
    isInitialised = true;
    nativeEvent.Clear();
}

void FProcedure::AddProcedure(FProcedure* other) {
    if (!other) return;
    ZORVAN_ASSERT(other != this); // the lists below would grow while they are read
    // Copies the lists as they are now. Spells that `other` gains later do not play here, and its
    // next Init does not remove the copies.
    spellBranchList.insert(spellBranchList.end(), other->spellBranchList.begin(), other->spellBranchList.end());
    spellLeafList.insert(spellLeafList.end(), other->spellLeafList.begin(), other->spellLeafList.end());
    eventList.push_back(other);
    // Takes over the procedures that `other` had already merged, so the list is flat and Perform
    // needs no recursion. Adding the same procedure twice plays its spells and calls its listeners
    // twice.
    eventList.insert(eventList.end(), other->eventList.begin(), other->eventList.end());
    other->Combined(this);
}

// Runs on the hook that was merged, so each spell learns both its own hook and the one that now
// plays it as well.
void FProcedure::Combined(FProcedure* parent) {
    for (const Ptr<SpellBranch>& branch : spellBranchList)
        if (SpellLeaf* leaf = branch ? branch->GetLeaf() : nullptr) leaf->ProcedureCombined(this, parent);
    for (SpellLeaf* leaf : spellLeafList)
        if (leaf) leaf->ProcedureCombined(this, parent);
}

void FProcedure::KeepCount(const SpellLeaf* spell) {
    // Removes an earlier counter first, so a spell has at most one entry here and a repeated call
    // starts again at 0.
    std::erase_if(lentCounts, [&](const LentCount& lent) { return lent.spell == spell; });
    lentCounts.push_back({spell, 0});
}

int* FProcedure::FindCount(const SpellLeaf* spell) {
    // Walks from the innermost hook outwards. If hooks A and B both count a spell and A's spell
    // performs B, the spell finds B's counter until B returns.
    for (Performance* performance = Performance::innermost; performance; performance = performance->outer)
        for (LentCount& lent : performance->procedure.lentCounts)
            if (lent.spell == spell) return &lent.count;
    return nullptr;
}

void FProcedure::Perform(FProbe* probe) {
    // Must exist before the first spell plays, because FindCount sees only hooks in the chain. Its
    // destructor takes the hook out again on return.
    const Performance performance(*this);
    // Each step reads the lists again: a spell may end the owner of this hook, and the owner's next life may call Init,
    // which changes the lists.
    for (std::size_t i = 0; i < spells.size(); ++i)
        if (SpellBranch* branch = spells[i]) branch->Play(probe);
    for (std::size_t i = 0; i < spellBranchList.size(); ++i)
        if (SpellBranch* branch = spellBranchList[i]) branch->Play(probe);
    for (std::size_t i = 0; i < spellLeafList.size(); ++i)
        if (SpellLeaf* leaf = spellLeafList[i]) leaf->Play(probe);
    delegates.Invoke(probe);
    // Only the bound listeners are called here, since AddProcedure has already copied the spells
    // of these procedures into the lists above.
    for (std::size_t i = 0; i < eventList.size(); ++i)
        if (FProcedure* other = eventList[i]) other->delegates.Invoke(probe);
    nativeDataEvent(probe);
    nativeEvent(probe);
}

void FProcedure::Attach(FProbe* probe) {
    for (const Ptr<SpellBranch>& branch : spells)
        if (branch) branch->Attach(probe);
    for (std::size_t i = 0; i < spellLeafList.size(); ++i)
        if (SpellLeaf* leaf = spellLeafList[i]) leaf->Attach(probe);
}

std::string FProcedure::DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) {
    // Reads the spells that the hook starts each life with, so spells added during a life are not
    // described.
    return DescribeFirstOf(initSpellLeafList, propertyName, className, probe);
}

bool FProcedure::IsBound() const {
    // Init sets isInitialised and nothing here resets it, so a hook counts as bound from its first
    // Init on, even with empty lists.
    return isInitialised || delegates.IsBound() || !spellBranchList.empty() || !spellLeafList.empty() ||
           !eventList.empty() || !nativeEvent.IsEmpty();
}

SpellBranch* FProcedure::GetSpellObject() const {
    return spellBranchList.empty() ? nullptr : spellBranchList.front().Get();
}

void FProcedure::SetSpellObject(SpellBranch* value) {
    if (spellBranchList.empty())
        spellBranchList.push_back(value);
    else
        spellBranchList.front() = value;
}

void FProcedure::AddSpell(SpellLeaf* leaf) {
    if (!leaf) return Log::Error("a spell that is none was added to a hook; it is left out");
    spellLeafList.push_back(leaf);
}

void FProcedure::SetSpell(SpellLeaf* value) {
    if (spellLeafList.empty())
        spellLeafList.push_back(value);
    else
        spellLeafList.front() = value;
}

void FProcedureSourceData::LoadData() {
    for (const Ptr<AffixSourceBranch>& source : spells)
        if (source) source->LoadData();
}

void FProcedureSourceData::Attach(SkillLeaf* leaf, FProbe* probe) {
    for (const Ptr<AffixSourceBranch>& source : spells)
        if (source) source->Attach(leaf, probe);
}

void FProcedureSourceData::CreateAction(FProcedure* procedure, SkillLeaf* leaf, FProbe* probe) {
    ZORVAN_ASSERT(procedure); // a missing hook is an error even if content sets nothing for it
    // The new spells go into the initial list, so they play only after the next Init has copied
    // them. Sources of other classes and null spells are skipped, and a second call adds a second
    // set.
    for (const Ptr<AffixSourceBranch>& source : spells)
        if (auto* spellSource = Cast<SpellSourceBranch>(source.Get()))
            if (SpellLeaf* spell = spellSource->GetSpell(leaf, probe)) procedure->initSpellLeafList.push_back(spell);
    if (delegates.GetAuthoredCount() == 0) return;
    // The listener holds plain pointers to this source, the hook and the leaf, so all three must
    // live as long as it can be called.
    procedure->BindDelegate(
        [this, procedure, leaf](FProbe* performed) { delegates.Invoke(procedure, leaf, performed); });
}

std::string FProcedureSourceData::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                   FProbe* probe) {
    return DescribeFirstOf(spells, propertyName, className, probe);
}

} // namespace Zorvan::Game
