#include "engine/core/Pool.h"

#include <array>
#include <new>
#include <thread>

#include "engine/core/Assert.h"

namespace Zorvan {

#if defined(__SANITIZE_ADDRESS__)

namespace {

/// Returns true on the first thread that calls this function. Only this thread may use the pool, which has no lock.
[[maybe_unused]] bool IsOnItsThread() {
    static const std::thread::id thread = std::this_thread::get_id();
    return thread == std::this_thread::get_id();
}

} // namespace

// With the address sanitizer there is no pool, because the sanitizer finds errors only in memory that is really freed.
void* PoolAllocate(std::size_t size) {
    ZORVAN_ASSERT(IsOnItsThread());
    return ::operator new(size);
}
void PoolFree(void* memory, std::size_t) {
    ZORVAN_ASSERT(IsOnItsThread());
    ::operator delete(memory);
}

#else

namespace {

constexpr std::size_t Step = 32;
constexpr std::size_t Largest = 2048;

struct FreePiece {
    FreePiece* next;
};
std::array<FreePiece*, Largest / Step + 1> freePieces{};

/// Allocates a block and cuts it into free pieces of one size. Blocks are never freed.
void Refill(FreePiece*& first, std::size_t size) {
    constexpr std::size_t BlockSize = 64 * 1024;
    auto* block = static_cast<std::byte*>(::operator new(BlockSize));
    for (std::size_t i = BlockSize / size; i-- > 0;) first = new (block + i * size) FreePiece{first};
}

} // namespace

void* PoolAllocate(std::size_t size) {
    if (size > Largest) return ::operator new(size);
    FreePiece*& first = freePieces[(size + Step - 1) / Step];
    if (!first) Refill(first, (size + Step - 1) / Step * Step);
    FreePiece* piece = first;
    first = piece->next;
    return piece;
}

void PoolFree(void* memory, std::size_t size) {
    if (size > Largest) return ::operator delete(memory);
    FreePiece*& first = freePieces[(size + Step - 1) / Step];
    first = new (memory) FreePiece{first};
}

#endif

} // namespace Zorvan
