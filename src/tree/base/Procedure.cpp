#include "tree/base/Procedure.h"

#include "engine/core/Describe.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FProcedure) {
    type.Field("spells", &FProcedure::spells);
    type.Field("delegates", &FProcedure::delegates);
}

ZORVAN_DESCRIBE(FProcedureSourceData) {
    type.Field("spells", &FProcedureSourceData::spells);
    type.Field("delegates", &FProcedureSourceData::delegates);
}

void FProcedureDefine::Describe(RecordBuilder<FProcedureDefine>& record) {
    record.Field("spells", &FProcedureDefine::spells).Field("delegates", &FProcedureDefine::delegates);
}

void FProcedure::Init(FProbe*) {
    spellBranchList.clear();
    spellLeafList = initSpellLeafList;
    eventList.assign(1, &delegates);
    nativeEvent.Clear();
}

void FProcedure::AddProcedure(FProcedure* other) {
    if (!other) return;
    spellBranchList.insert(spellBranchList.end(), other->spellBranchList.begin(), other->spellBranchList.end());
    spellLeafList.insert(spellLeafList.end(), other->spellLeafList.begin(), other->spellLeafList.end());
    eventList.insert(eventList.end(), other->eventList.begin(), other->eventList.end());
    other->Combined(this);
}

void FProcedure::Combined(FProcedure* parent) {
    for (const Ptr<SpellBranch>& branch : spellBranchList)
        if (SpellLeaf* leaf = branch ? branch->GetSpell() : nullptr) leaf->ProcedureCombined(this, parent);
    for (SpellLeaf* leaf : spellLeafList) leaf->ProcedureCombined(this, parent);
}

void FProcedure::Perform(FProbe* probe) {
    // A spell may end its owner, whose next life begins with Init before this call has returned: each step looks at the
    // lists as they are then.
    for (std::size_t i = 0; i < spells.size(); ++i)
        if (SpellBranch* branch = spells[i]) branch->Play(probe);
    for (std::size_t i = 0; i < spellBranchList.size(); ++i)
        if (SpellBranch* branch = spellBranchList[i]) branch->Play(probe);
    for (std::size_t i = 0; i < spellLeafList.size(); ++i) spellLeafList[i]->Play(probe);
    for (std::size_t i = 0; i < eventList.size(); ++i) eventList[i]->Invoke(probe);
    nativeDataEvent(probe);
    nativeEvent(probe);
}

void FProcedure::Attach(FProbe* probe) {
    for (const Ptr<SpellBranch>& branch : spells)
        if (branch) branch->Attach(probe);
    for (std::size_t i = 0; i < spellLeafList.size(); ++i) spellLeafList[i]->Attach(probe);
}

std::string FProcedure::DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) {
    return DescribeFirstOf(initSpellLeafList, propertyName, className, probe);
}

bool FProcedure::IsBound() const {
    return !spellBranchList.empty() || !spellLeafList.empty() || !eventList.empty() || !nativeEvent.IsEmpty();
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
    for (const Ptr<AffixSourceBranch>& source : spells)
        if (auto* spellSource = Cast<SpellSourceBranch>(source.Get()))
            if (SpellLeaf* spell = spellSource->GetSpell(leaf, probe)) procedure->GetActionDefine().push_back(spell);
    if (delegates.GetAuthoredCount() == 0) return;
    procedure->BindDelegate(
        [this, procedure, leaf](FProbe* performed) { delegates.Invoke(procedure, leaf, performed); });
}

std::string FProcedureSourceData::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                   FProbe* probe) {
    return DescribeFirstOf(spells, propertyName, className, probe);
}

} // namespace Zorvan::Game
