#pragma once

#include <cstddef>

namespace Zorvan {

/// How much memory the program needs, for whoever measures it.
class Memory {
public:
    /// Returns the bytes of the heap that hold something. The places that objects have left, which never go back to the
    /// system but wait for the next objects, do not count.
    static std::size_t GetUsed();
};

} // namespace Zorvan
