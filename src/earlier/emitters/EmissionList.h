#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// The existing bullets, areas and buffs of one emitter, the oldest first. Destroyed objects drop out of the list
/// automatically.
class EmissionList {
public:
    void Add(ProcedureNode& procedure);
    void Remove(const ProcedureNode& procedure);
    void Clear() { byAge.clear(); }
    /// Removes entries whose object no longer exists. To save time, does nothing until the list has doubled in size
    /// since the last removal.
    void Tidy();

    // GetCount, GetAll and TakeOldest walk the whole list.

    int GetCount();
    std::vector<Ptr<ProcedureNode>> GetAll();
    /// Removes and returns the oldest procedure. Returns null if the list is empty.
    ProcedureNode* TakeOldest();

private:
    static constexpr std::size_t LeastTidySize = 8;

    std::map<std::uint32_t, Ptr<ProcedureNode>> byAge;
    std::size_t tidySize = LeastTidySize;

    void DropGone();
};

} // namespace Zorvan::Game::Earlier
