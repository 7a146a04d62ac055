#pragma once

#include "tree/base/Chunk.h"

namespace Zorvan::Game {

/// Helper functions for a pointer to a chunk that may be null.
class ObjectScriptLibrary {
public:
    /// Returns true if the chunk exists and is not parked in the pool.
    static bool IsValid(const Chunk* ability) { return IsLive(ability); }
    /// Returns the template of a chunk. Returns null if `chunk` is null or if its template is not a T.
    template<class T> static T* GetClass(const Chunk* chunk) {
        return chunk ? Cast<T>(chunk->GetObjectClass()) : nullptr;
    }
};

} // namespace Zorvan::Game
