#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// The procedures that an emitter has made and that still exist, the oldest first. A procedure that is killed tells
/// nobody, so the list looks for itself which ones are gone. Adding and removing stay cheap with thousands of them.
class EmissionList {
public:
    void Add(ProcedureNode& procedure);
    void Remove(const ProcedureNode& procedure);
    void Clear() { byAge.clear(); }
    /// Drops the procedures that are gone, but only once the list has doubled since it last did.
    void Tidy();

    // These walk the whole list.

    int GetCount();
    std::vector<Ptr<ProcedureNode>> GetAll();
    /// Removes the oldest procedure and returns it, or null when there is none.
    ProcedureNode* TakeOldest();

private:
    static constexpr std::size_t LeastTidySize = 8;

    std::map<std::uint32_t, Ptr<ProcedureNode>> byAge;
    std::size_t tidySize = LeastTidySize;

    void DropGone();
};

} // namespace Zorvan::Game::Earlier
