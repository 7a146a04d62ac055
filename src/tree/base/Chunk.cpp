#include "tree/base/Chunk.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "tree/base/ClassPool.h"
#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ObjectBase, Branch, Chunk);

void Branch::ConstructClass() {
    ClassPoolLeaf::DoOnce(*this, [this] {
        Edit();
        Construct();
    });
}

void Chunk::OnConstruction() {
    // a second call would list every branch twice, and Construct would then run twice on each
    ZORVAN_ASSERT(skillBranchList.empty() && functionBranchList.empty());
    for (Branch* branch : GetNode().GetAllBelow<Branch>()) {
        branch->Edit();
        if (auto* skill = branch->As<SkillBranch>())
            skillBranchList.push_back(skill);
        else
            functionBranchList.push_back(branch);
    }
    Edit();
}

void Chunk::LoadData() {
    ClassPoolLeaf::DoOnce(*this, [this] { DataLoaded(); });
}

void Chunk::SetActive(bool value) { GetNode().SetActive(value); }

namespace {

/// Calls `step` for each branch in the list that still exists. Parts of an object may be destroyed before the object
/// itself.
template<class List, class Step> void ForEachLeft(const List& branches, Step&& step) {
    for (std::size_t i = 0; i < branches.size(); ++i)
        if (auto* branch = branches[i].Get()) step(*branch);
}

} // namespace

void Chunk::ConstructBranches(SkillRootBranch* root) {
    const OwnerScope scope(this, OwnerScope::Lends);
    if (root) root->Construct();
    ForEachLeft(skillBranchList, [&](SkillBranch& branch) {
        if (&branch == root) return;
        branch.SetSkillRootObject(root);
        branch.Construct();
    });
    ForEachLeft(functionBranchList, [](Branch& branch) { branch.Construct(); });
}

void Chunk::InitBranches(FProbe* probe) {
    ForEachLeft(skillBranchList, [&](SkillBranch& branch) { branch.Init(probe); });
}

void Chunk::ResumeBranches(FProbe* probe) {
    ForEachLeft(skillBranchList, [&](SkillBranch& branch) { branch.Resume(probe); });
}

void Chunk::ClearBranches(FProbe* probe) {
    ForEachLeft(functionBranchList, [&](Branch& branch) { branch.Clear(probe); });
    ForEachLeft(skillBranchList, [&](SkillBranch& branch) { branch.Clear(probe); });
}

} // namespace Zorvan::Game
