#pragma once

#include <cstddef>

namespace Zorvan {

/// Allocates memory for small objects that are created and deleted many times a second, such as contexts and routines.
/// Freed memory is kept and reused for objects of the same size, so that steady play needs no new memory from the
/// system. Main thread only.
void* PoolAllocate(std::size_t size);
/// Frees memory from PoolAllocate. `size` must be the size that was allocated.
void PoolFree(void* memory, std::size_t size);

/// An allocator that lets standard containers use PoolAllocate.
template<class T> struct PoolAllocator {
    using value_type = T;

    PoolAllocator() = default;
    template<class U> PoolAllocator(const PoolAllocator<U>&) {}
    T* allocate(std::size_t count) { return static_cast<T*>(PoolAllocate(count * sizeof(T))); }
    void deallocate(T* memory, std::size_t count) { PoolFree(memory, count * sizeof(T)); }
    bool operator==(const PoolAllocator&) const = default;
};

} // namespace Zorvan
