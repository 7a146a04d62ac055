#pragma once

#include <unordered_map>

#include "tree/obstacle/Maze.h"

namespace Zorvan {
class AudioSource;
}

namespace Zorvan::Game {

class ActorPoolLeaf;
class AudioPoolEntryLeaf;

/// Where parked objects wait, and what is common to objects and sounds that do.
class ActorPoolEntryBaseLeaf : public Leaf {
    ZORVAN_CLASS(ActorPoolEntryBaseLeaf, Leaf)
public:
    static constexpr Vec3 actorHideLocation = Vec3(0, -999999.875f, 0);

    bool IsRuined() const { return actorPoolLeaf != nullptr; }
    /// The pool that holds it while it is parked.
    ActorPoolLeaf* actorPoolLeaf = nullptr;

protected:
    /// Moves a node out of sight, under the pool.
    static void Park(Node& node);
};

/// Makes its owner reusable.
class ActorPoolEntryLeaf : public ActorPoolEntryBaseLeaf {
    ZORVAN_CLASS(ActorPoolEntryLeaf, ActorPoolEntryBaseLeaf)
public:
    /// Enters the owner into the pool; from now on it counts as parked.
    void Mark();
    /// Hides it, and only then lets others have it.
    void Ruin();
    void Resume();
    Chunk* GetActor() const { return GetOwner(); }
    bool IsHidden() const { return isHidden; }

private:
    bool isHidden = false;
};

/// The component that makes a chunk reusable.
class ActorPoolEntry : public Branch {
    ZORVAN_CLASS(ActorPoolEntry, Branch)
public:
    ActorPoolEntry();
    Chunk* GetOwner() const override;
    ActorPoolEntryLeaf* GetLeaf() const { return actorPoolEntryLeaf; }

private:
    ActorPoolEntryLeaf* actorPoolEntryLeaf;
};

/// Parked objects by the template they were made from. The last one parked is handed out first.
class ActorPoolLeaf : public MazeLeaf {
    ZORVAN_CLASS(ActorPoolLeaf, MazeLeaf)
public:
    void PushInstance(ActorPoolEntryLeaf* entry);
    Chunk* PopInstance(Chunk* templateChunk);
    void PushAudio(AudioPoolEntryLeaf* entry);
    AudioPoolEntryLeaf* PopAudio(AudioSource* templateSource);

private:
    std::unordered_map<Chunk*, std::vector<ActorPoolEntryLeaf*>> actorDict;
    std::unordered_map<AudioSource*, std::vector<AudioPoolEntryLeaf*>> audioDict;
};

/// The pool of a scene, held by its game mode.
class ActorPool : public MazeBranch {
    ZORVAN_CLASS(ActorPool, MazeBranch)
public:
    void Edit() override;
    void PushInstance(ActorPoolEntryLeaf* entry) { actorPoolLeaf->PushInstance(entry); }
    Chunk* PopInstance(Chunk* templateChunk) { return actorPoolLeaf->PopInstance(templateChunk); }
    void PushAudio(AudioPoolEntryLeaf* entry) { actorPoolLeaf->PushAudio(entry); }
    AudioPoolEntryLeaf* PopAudio(AudioSource* templateSource) { return actorPoolLeaf->PopAudio(templateSource); }

    /// That of the current game mode; none without one.
    static ActorPool* Get();

private:
    ActorPoolLeaf* actorPoolLeaf = New<ActorPoolLeaf>();
};

} // namespace Zorvan::Game
