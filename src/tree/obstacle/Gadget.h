#pragma once

#include "tree/model/SkillModel.h"
#include "tree/obstacle/Obstacle.h"

namespace Zorvan::Game {

class GadgetObstacle;

/// What a gadget is and does: a chest, a gate, a turret.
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
    virtual void Finish(FProbe* probe = nullptr);
    Chunk* GetOwner() const override;
    GadgetObstacle* GetGadgetObstacle() const;
    void SetGadgetObstacle(GadgetObstacle* value);

private:
    Ptr<GadgetObstacle> gadgetObstacle;
};

/// The object of a gadget. One that was spawned from a source reports the source as its class.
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

    virtual GadgetBranch* GetGadgetRootBranch() const { return GetNode().GetBelow<GadgetBranch>(); }
    virtual GadgetObstacle* GetClassChunk() const { return const_cast<GadgetObstacle*>(this); }
    virtual void SetClassChunk(GadgetObstacle* value) {}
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

    /// Spawns a gadget at a slot, or at the origin; none without a class.
    static GadgetObstacle* SpawnGadget(GadgetObstacle* gadgetClass, Node* attachSlot, FProbe* probe);
    static GadgetObstacle* SpawnGadget(GadgetObstacle* gadgetClass, const FTransform& transform, Node* attachSlot,
                                       FProbe* probe);
    template<class T, class... Arguments> static T* SpawnGadget(GadgetObstacle* gadgetClass, Arguments&&... arguments) {
        return Cast<T>(SpawnGadget(gadgetClass, std::forward<Arguments>(arguments)...));
    }

private:
    Ptr<GadgetObstacle> gadgetClass, gadgetSource;
};

/// Makes gadget leaves for leaves that ask.
class GadgetSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(GadgetSourceBranch, SkillSourceBranch)
public:
    virtual GadgetLeaf* CreateGadget(GadgetLeaf* leaf, FProbe* probe) { return nullptr; }
    template<class T> T* GetGadget(GadgetLeaf* leaf, FProbe* probe) { return Cast<T>(CreateGadget(leaf, probe)); }
};

// Kinds that add nothing of their own.

class EdificeBranch : public GadgetBranch {
    ZORVAN_CLASS(EdificeBranch, GadgetBranch)
};
class EdificeLeaf : public GadgetLeaf {
    ZORVAN_CLASS(EdificeLeaf, GadgetLeaf)
};
class GadgetModelBranch : public SkillModelBranch {
    ZORVAN_CLASS(GadgetModelBranch, SkillModelBranch)
};
class GadgetModelLeaf : public SkillModelLeaf {
    ZORVAN_CLASS(GadgetModelLeaf, SkillModelLeaf)
};

} // namespace Zorvan::Game
