/*
 * Gives a leaf its owner and its object and then constructs it, on behalf of an object or of
 * another leaf. The lookups read the object that is stored here.
 */
#include "tree/base/Leaf.h"

#include "engine/core/Log.h"
#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

Branch* Leaf::GetBranch() const { return Cast<Branch>(thisObject.Get()); }
SkillBranch* Leaf::GetSkillObject() const { return Cast<SkillBranch>(thisObject.Get()); }
Chunk* Leaf::GetOwner() const { return thisObject ? thisObject->GetOwner() : nullptr; }

namespace {

void ConstructFor(ObjectBase* object, Object& owner, Leaf* leaf) {
    if (!leaf) return;
    // Must come before SetObject, which gives the leaf to the object only if nothing owns it yet.
    // Thus a leaf made for another leaf belongs to that leaf.
    leaf->GiveTo(&owner);
    leaf->SetObject(object);
    const OwnerScope scope(leaf, OwnerScope::Lends);
    leaf->Construct();
}

} // namespace

void Leaf::ConstructLeaf(Leaf* leaf) { ConstructFor(GetObject(), *this, leaf); }
void ObjectBase::ConstructLeaf(Leaf* leaf) { ConstructFor(this, *this, leaf); }

void Leaf::ReportUnconstructed() {
    isConstructed = true; // reports the error only once
    Log::Error(
        thisObject ? thisObject->GetNode().GetPath() + ": " : "", "a ", GetType().GetName(),
        " is initialised but was never constructed; its owner calls ConstructLeaf, and its Construct the base's");
}

} // namespace Zorvan::Game
