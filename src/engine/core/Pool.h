#pragma once

#include <cstddef>

namespace Zorvan {

/// Memory for small things that come and go many times a second: call contexts, routines. Freed pieces are kept by size
/// and handed out again, so that steady play asks the system for nothing. Main thread only.
void* PoolAllocate(std::size_t size);
void PoolFree(void* memory, std::size_t size);

} // namespace Zorvan
