#pragma once

#include <cstddef>

namespace Zorvan {

/// Measures the memory that the program uses.
class Memory {
public:
    /// Returns how many bytes of the heap are in use. Free slots that are kept for later objects do not count.
    static std::size_t GetUsed();
};

} // namespace Zorvan
