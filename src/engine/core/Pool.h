#pragma once

#include <cstddef>

namespace Zorvan {

/// Memory for small things that come and go many times a second: call contexts, routines. Freed pieces are kept by size
/// and handed out again, so that steady play asks the system for nothing. Main thread only.
void* PoolAllocate(std::size_t size);
void PoolFree(void* memory, std::size_t size);

/// Lets a standard container take its memory from there.
template<class T> struct PoolAllocator {
    using value_type = T;

    PoolAllocator() = default;
    template<class U> PoolAllocator(const PoolAllocator<U>&) {}
    T* allocate(std::size_t count) { return static_cast<T*>(PoolAllocate(count * sizeof(T))); }
    void deallocate(T* memory, std::size_t count) { PoolFree(memory, count * sizeof(T)); }
    bool operator==(const PoolAllocator&) const = default;
};

} // namespace Zorvan
