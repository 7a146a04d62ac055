#pragma once

#include <unordered_map>

#include "tree/obstacle/Maze.h"
#include "tree/pool/ActorPoolEntry.h"

namespace Zorvan {
class AudioSource;
}

namespace Zorvan::Game {

class AudioPoolEntryLeaf;

/// Stores parked objects, grouped by their template. The object that was parked last is reused first.
class ActorPoolLeaf : public MazeLeaf {
    ZORVAN_CLASS(ActorPoolLeaf, MazeLeaf)
public:
    void PushInstance(ActorPoolEntryLeaf* entry);
    /// Removes a parked object of the given template from the pool and returns it. Returns null if there is none.
    Chunk* PopInstance(Chunk* templateChunk);
    void PushAudio(AudioPoolEntryLeaf* entry);
    /// Removes a parked sound of the given template from the pool and returns it. Returns null if there is none.
    AudioPoolEntryLeaf* PopAudio(AudioSource* templateSource);

private:
    std::unordered_map<Chunk*, std::vector<ActorPoolEntryLeaf*>> actorDict;
    std::unordered_map<AudioSource*, std::vector<AudioPoolEntryLeaf*>> audioDict;
};

/// Stores the unused objects and sounds of a scene, so that they can be used again. Belongs to the game mode.
class ActorPool : public MazeBranch {
    ZORVAN_CLASS(ActorPool, MazeBranch)
public:
    void Edit() override;
    void PushInstance(ActorPoolEntryLeaf* entry) { actorPoolLeaf->PushInstance(entry); }
    Chunk* PopInstance(Chunk* templateChunk) { return actorPoolLeaf->PopInstance(templateChunk); }
    void PushAudio(AudioPoolEntryLeaf* entry) { actorPoolLeaf->PushAudio(entry); }
    AudioPoolEntryLeaf* PopAudio(AudioSource* templateSource) { return actorPoolLeaf->PopAudio(templateSource); }

    /// Returns the pool of the current game mode, or null if there is none.
    static ActorPool* Get();

private:
    ActorPoolLeaf* actorPoolLeaf = New<ActorPoolLeaf>();
};

} // namespace Zorvan::Game
