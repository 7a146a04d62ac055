#pragma once

#include "tree/model/SkillModel.h"
#include "tree/obstacle/Obstacle.h"

namespace Zorvan::Game {

class GadgetObstacle;

/// Is the heart of a gadget, such as a chest, a gate or a turret: it says what the gadget is and does.
class GadgetLeaf : public SkillLeaf {
    ZORVAN_CLASS(GadgetLeaf, SkillLeaf)
public:
    virtual void Spawned(FProbe* probe) {}
    virtual void Finish(FProbe* probe) {}
};

/// The root of a gadget's object.
class GadgetBranch : public LeafRootBranch<GadgetLeaf> {
    ZORVAN_CLASS(GadgetBranch, LeafRootBranch<GadgetLeaf>)
public:
    Ptr<GadgetObstacle> gadgetObstacle; ///< The chunk of the object, once it is constructed.

    virtual void Finish(FProbe* probe = nullptr);
    Chunk* GetOwner() const override;
};

/// The object of a gadget. If it was spawned from a source, it reports the source as its class.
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

    /// Finds the root among the branches, once, when the object is created.
    virtual GadgetBranch* GetGadgetRootBranch() const { return GetNode().GetBelow<GadgetBranch>(); }
    /// Returns the template that is copied when this gadget is spawned.
    virtual GadgetObstacle* GetClassChunk() const { return const_cast<GadgetObstacle*>(this); }
    virtual void SetClassChunk(GadgetObstacle* value) {}
    /// Returns the source that this gadget came from.
    virtual GadgetObstacle* GetSourceChunk() const;
    virtual void SetSourceChunk(GadgetObstacle* value) { gadgetSourceChunk = value; }
    GadgetBranch* GetGadgetRoot() const { return gadgetRootBranch; }

private:
    Ptr<GadgetBranch> gadgetRootBranch;
    Ptr<GadgetObstacle> gadgetSourceChunk;
};

/// A template that copies another one and stands as the source of the copies.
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

    /// Spawns a gadget at a slot, or at the origin if the slot is null. Returns null if the class is null.
    static GadgetObstacle* SpawnGadget(GadgetObstacle* gadgetClass, Node* attachSlot, FProbe* probe);
    static GadgetObstacle* SpawnGadget(GadgetObstacle* gadgetClass, const FTransform& transform, Node* attachSlot,
                                       FProbe* probe);
    template<class T, class... Arguments> static T* SpawnGadget(GadgetObstacle* gadgetClass, Arguments&&... arguments) {
        return Cast<T>(SpawnGadget(gadgetClass, std::forward<Arguments>(arguments)...));
    }

private:
    Ptr<GadgetObstacle> gadgetClass, gadgetSource;
};

/// The base of the sources that make gadget leaves for leaves that ask.
class GadgetSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(GadgetSourceBranch, SkillSourceBranch)
public:
    virtual GadgetLeaf* CreateGadget(GadgetLeaf* leaf, FProbe* probe) { return nullptr; }
    template<class T> T* GetGadget(GadgetLeaf* leaf, FProbe* probe) { return Cast<T>(CreateGadget(leaf, probe)); }
};

/// The branch of a gadget's visible body.
class GadgetModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(GadgetModelBranch, SkillModelBranch)
};
/// The visible body of a gadget at run time.
class GadgetModelLeaf : public SkillModelLeaf {
    ZORVAN_CLASS(GadgetModelLeaf, SkillModelLeaf)
};

} // namespace Zorvan::Game
