#pragma once

#include "tree/base/Chunk.h"

namespace Zorvan::Game {

/// What a probe can name as the one on whose behalf a call runs.
class IProbeContent : public PlainObject {
    ZORVAN_CLASS(IProbeContent, PlainObject)
};

/// A piece of behaviour or state that a branch owns: the unit that subclasses specialise. Leaves are made with New and
/// refer to their owner only through GetObject.
class Leaf : public IProbeContent {
    ZORVAN_CLASS(Leaf, IProbeContent)
public:
    virtual void Construct() {}
    virtual void Init(FProbe* probe = nullptr) {}
    virtual void Clear(FProbe* probe = nullptr) {}
    virtual bool IsCleared() const { return false; }

    /// The branch or chunk whose leaf this is.
    ObjectBase* GetObject() const { return thisObject; }
    void SetObject(ObjectBase* value) { thisObject = value; }
    /// The same when it is a branch, or a skill branch; none otherwise.
    Branch* GetBranch() const;
    SkillBranch* GetSkillObject() const;
    /// The chunk that the owner belongs to.
    Chunk* GetOwner() const;

private:
    Ptr<ObjectBase> thisObject;
};

} // namespace Zorvan::Game
