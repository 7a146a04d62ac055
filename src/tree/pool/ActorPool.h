#pragma once

#include <unordered_map>

#include "tree/obstacle/Maze.h"
#include "tree/pool/ActorPoolEntry.h"

namespace Zorvan {
class AudioSource;
}

namespace Zorvan::Game {

class AudioPoolEntryLeaf;

/// Holds parked objects by the template they were made from. The last one parked is handed out first.
class ActorPoolLeaf : public MazeLeaf {
    ZORVAN_CLASS(ActorPoolLeaf, MazeLeaf)
public:
    void PushInstance(ActorPoolEntryLeaf* entry);
    /// Takes out an object of a template, or returns null if none is parked.
    Chunk* PopInstance(Chunk* templateChunk);
    void PushAudio(AudioPoolEntryLeaf* entry);
    /// Takes out a sound of a template, or returns null if none is parked.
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

    /// Returns the pool of the current game mode, or null if there is none.
    static ActorPool* Get();

private:
    ActorPoolLeaf* actorPoolLeaf = New<ActorPoolLeaf>();
};

} // namespace Zorvan::Game
