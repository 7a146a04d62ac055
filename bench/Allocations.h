/*
 * Replaces the global allocation functions, so that each plain or aligned new counts itself before
 * it asks the C heap; reading the counter before and after some work tells its requests.
 */
#pragma once

#include <cstdlib>
#include <new>

// Counts how often the program that includes this asks for memory.

static long allocations = 0;

void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void* operator new(std::size_t size, std::align_val_t alignment) {
    ++allocations;
    const auto step = static_cast<std::size_t>(alignment);
    // The size is rounded up to a multiple of the alignment: 20 bytes at 16 become 32.
    if (void* memory = std::aligned_alloc(step, (size + step - 1) / step * step)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
void operator delete(void* memory, std::align_val_t) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t, std::align_val_t) noexcept { std::free(memory); }
