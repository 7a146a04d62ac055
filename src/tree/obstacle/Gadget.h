#pragma once

#include "tree/model/SkillModel.h"
#include "tree/obstacle/Obstacle.h"

namespace Zorvan::Game {

class GadgetObstacle;

/// The behaviour of a gadget, such as a chest, a gate or a turret.
class GadgetLeaf : public SkillLeaf {
    ZORVAN_CLASS(GadgetLeaf, SkillLeaf)
public:
    virtual void Spawned(FProbe* probe) {}
    virtual void Finish(FProbe* probe) {}
};

/// The root branch of a gadget object, such as a chest.
class GadgetBranch : public LeafRootBranch<GadgetLeaf> {
    ZORVAN_CLASS(GadgetBranch, LeafRootBranch<GadgetLeaf>)
public:
    Ptr<GadgetObstacle> gadgetObstacle; ///< The chunk of this gadget's object. Null until the object is constructed.

    virtual void Finish(FProbe* probe = nullptr);
    Chunk* GetOwner() const override;
};

/// The top component of a gadget, such as a chest. If the gadget was spawned from a source, GetObjectClass returns that
/// source.
class GadgetObstacle : public Obstacle, public ISkillEmitterEntity<GadgetObstacle> {
    ZORVAN_CLASS(GadgetObstacle, Obstacle)
public:
    void OnConstruction() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    GadgetObstacle* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr,
                               FProbe* probe = nullptr) override;
    void SpawnEnd(const FTransform& transform, FProbe* probe = nullptr) override { Construct(); }
    SkillRootBranch* GetSkillRootBranch() const override { return gadgetRootBranch; }
    Chunk* GetObjectClass() const override { return GetSourceChunk(); }

    /// Searches the branches for the root branch. Called once, when the object is created.
    virtual GadgetBranch* GetGadgetRootBranch() const { return GetNode().GetBelow<GadgetBranch>(); }
    /// Returns the template that is copied when this template is spawned. Usually a template returns itself, but a
    /// GadgetSourceChunk can return another one.
    virtual GadgetObstacle* GetClassChunk() const { return const_cast<GadgetObstacle*>(this); }
    virtual void SetClassChunk(GadgetObstacle* value) {}
    /// Returns the template that has spawned this gadget. If that template is a GadgetSourceChunk, the gadget can be a
    /// copy of another template.
    virtual GadgetObstacle* GetSourceChunk() const;
    virtual void SetSourceChunk(GadgetObstacle* value) { gadgetSourceChunk = value; }
    GadgetBranch* GetGadgetRoot() const { return gadgetRootBranch; }

private:
    Ptr<GadgetBranch> gadgetRootBranch;
    Ptr<GadgetObstacle> gadgetSourceChunk;
};

/// A template that spawns copies of another template, `gadgetClass`. In these copies, GetSourceChunk returns this
/// chunk.
class GadgetSourceChunk : public GadgetObstacle {
    ZORVAN_CLASS(GadgetSourceChunk, GadgetObstacle)
public:
    GadgetObstacle* SpawnBegin(const FTransform& transform, Node* attachSlot = nullptr,
                               FProbe* probe = nullptr) override;
    GadgetObstacle* GetClassChunk() const override {
        return gadgetClass ? gadgetClass.Get() : GadgetObstacle::GetClassChunk();
    }
    void SetClassChunk(GadgetObstacle* value) override { gadgetClass = value; }
    GadgetObstacle* GetSourceChunk() const override {
        return gadgetSource ? gadgetSource.Get() : GadgetObstacle::GetSourceChunk();
    }
    Chunk* GetSpawnedClass() const override {
        return gadgetClass ? const_cast<GadgetSourceChunk*>(this) : GetObjectClass();
    }

    /// Spawns a gadget at the node `attachSlot`, or at the world's origin if `attachSlot` is null. Returns null if
    /// `gadgetClass` is null or inactive.
    static GadgetObstacle* SpawnGadget(GadgetObstacle* gadgetClass, Node* attachSlot, FProbe* probe);
    static GadgetObstacle* SpawnGadget(GadgetObstacle* gadgetClass, const FTransform& transform, Node* attachSlot,
                                       FProbe* probe);
    template<class T, class... Arguments> static T* SpawnGadget(GadgetObstacle* gadgetClass, Arguments&&... arguments) {
        return Cast<T>(SpawnGadget(gadgetClass, std::forward<Arguments>(arguments)...));
    }

private:
    Ptr<GadgetObstacle> gadgetClass, gadgetSource;
};

/// Base class for components that create gadget leaves for other leaves.
class GadgetSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(GadgetSourceBranch, SkillSourceBranch)
public:
    virtual GadgetLeaf* CreateGadget(GadgetLeaf* leaf, FProbe* probe) { return nullptr; }
    template<class T> T* GetGadget(GadgetLeaf* leaf, FProbe* probe) { return Cast<T>(CreateGadget(leaf, probe)); }
};

/// The component for the visible body of a gadget.
class GadgetModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(GadgetModelBranch, SkillModelBranch)
};
/// The leaf that controls the visible body of a gadget.
class GadgetModelLeaf : public SkillModelLeaf {
    ZORVAN_CLASS(GadgetModelLeaf, SkillModelLeaf)
};

} // namespace Zorvan::Game
