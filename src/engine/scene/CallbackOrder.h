#pragma once

#include <bit>
#include <cstdint>
#include <map>
#include <vector>

namespace Zorvan {

class Component;

/// The components that get one kind of callback, such as OnFrame, sorted by rank and then by age. Only live components,
/// which are active and enabled, are called. All others keep their positions, since they often become live again. One
/// bit for each position says whether its component is live, so ForEach can skip 64 positions at a time.
class CallbackOrder {
public:
    /// Adds a component, which is not called until SetLive makes it live. Stores its position in `place`, and updates
    /// `place` whenever the position changes. Components of the same rank are sorted by `serial`, which is higher for
    /// newer ones. Must not be called during ForEach, unless the component comes last in its rank.
    void Add(Component& component, int rank, std::int32_t& place, std::uint32_t serial = UINT32_MAX) {
        Row& row = rows[rank];
        std::size_t at = row.components.size();
        while (at > 0 && row.serials[at - 1] > serial) --at;
        const auto offset = static_cast<std::ptrdiff_t>(at);
        row.components.insert(row.components.begin() + offset, &component);
        row.serials.insert(row.serials.begin() + offset, serial);
        row.places.insert(row.places.begin() + offset, &place);
        if (row.live.size() * 64 < row.components.size()) row.live.push_back(0);
        for (std::size_t i = row.components.size() - 1; i > at; --i) {
            row.SetLive(i, row.IsLive(i - 1));
            if (row.components[i]) *row.places[i] = static_cast<std::int32_t>(i);
        }
        row.SetLive(at, false);
        place = static_cast<std::int32_t>(at);
    }
    void SetLive(int rank, std::int32_t place, bool isLive) {
        rows[rank].SetLive(static_cast<std::size_t>(place), isLive);
    }
    void Remove(int rank, std::int32_t place) {
        SetLive(rank, place, false);
        Row& row = rows[rank];
        row.components[static_cast<std::size_t>(place)] = nullptr;
        ++row.holes;
    }

    /// Calls the function with each component that is live, which means active and enabled. A component that becomes
    /// live meanwhile is included, unless its position was already passed.
    template<class Function> void ForEach(Function&& function) {
        for (auto& [rank, row] : rows) {
            for (std::size_t word = 0; word < row.live.size(); ++word) {
                std::uint64_t done = 0;
                while (const std::uint64_t open = row.live[word] & ~done) {
                    const int bit = std::countr_zero(open);
                    done |= (std::uint64_t(2) << bit) - 1;
                    function(*row.components[word * 64 + static_cast<std::size_t>(bit)]);
                }
            }
        }
    }

    /// If many components were removed, deletes their empty positions. Must not be called during ForEach.
    void Tidy() {
        for (auto& [rank, row] : rows) {
            if (row.holes < 64 || row.holes * 2 < row.components.size()) continue;
            std::size_t to = 0;
            std::vector<std::uint64_t> live((row.components.size() - row.holes + 63) / 64);
            for (std::size_t from = 0; from < row.components.size(); ++from) {
                if (!row.components[from]) continue;
                if (row.IsLive(from)) live[to / 64] |= std::uint64_t(1) << (to % 64);
                row.components[to] = row.components[from];
                row.serials[to] = row.serials[from];
                row.places[to] = row.places[from];
                *row.places[to] = static_cast<std::int32_t>(to);
                ++to;
            }
            row.components.resize(to);
            row.serials.resize(to);
            row.places.resize(to);
            row.live = std::move(live);
            row.holes = 0;
        }
    }

private:
    struct Row {
        std::vector<Component*> components;
        std::vector<std::uint32_t> serials;
        /// For each component, the variable to which its index in `components` is written.
        std::vector<std::int32_t*> places;
        /// One bit for each component, which is set if the component is live.
        std::vector<std::uint64_t> live;
        std::size_t holes = 0;

        bool IsLive(std::size_t place) const { return live[place / 64] >> (place % 64) & 1; }
        void SetLive(std::size_t place, bool value) {
            const std::uint64_t bit = std::uint64_t(1) << (place % 64);
            live[place / 64] = value ? live[place / 64] | bit : live[place / 64] & ~bit;
        }
    };
    std::map<int, Row> rows;
};

} // namespace Zorvan
