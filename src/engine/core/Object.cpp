#include "engine/core/Object.h"

#include <new>

#include "engine/core/Describe.h"

#if defined(__SANITIZE_ADDRESS__)
#include <sanitizer/asan_interface.h>
#else
#define ASAN_POISON_MEMORY_REGION(address, size) ((void)0)
#define ASAN_UNPOISON_MEMORY_REGION(address, size) ((void)0)
#endif

namespace Zorvan {

ZORVAN_DESCRIBE(Object) {}
ZORVAN_DESCRIBE(PlainObject) {}
ZORVAN_DESCRIBE(Counted) {}

// Memory for objects.
//
// A Ptr looks at the slot of its object even when the object is long gone, so a slot may never go back to the system or
// serve anything but objects. Slots come in size classes of 64 bytes and are cut from large blocks; freed slots are
// kept in a list for each class and reused, the last freed first. In a build with the address sanitizer the body of a
// free slot is closed, so that a raw pointer to a dead object is still caught.

namespace {

static_assert(sizeof(ObjectSlot) == 16);

constexpr std::size_t SizeStep = 64;
constexpr std::size_t BlockSize = 64 * 1024;

struct FreeSlot {
    ObjectSlot slot;
    FreeSlot* next;
};

struct SlotPool {
    std::vector<FreeSlot*> free;
    /// Never read: it shows the leak checker, which does not look into closed slots, that the blocks are still held.
    std::vector<void*> blocks;
    std::uint32_t lastSerial = 0;
};

SlotPool& Pool() {
    static SlotPool* pool = new SlotPool; // objects may still be freed while statics are torn down
    return *pool;
}

void Refill(SlotPool& pool, std::uint32_t sizeClass) {
    const std::size_t size = sizeClass * SizeStep;
    const std::size_t count = std::max<std::size_t>(1, BlockSize / size);
    auto* memory = static_cast<std::byte*>(::operator new(size* count, std::align_val_t(64)));
    pool.blocks.push_back(memory);
    for (std::size_t i = count; i-- > 0;) {
        auto* slot = new (memory + i * size) FreeSlot{{0, sizeClass, nullptr}, pool.free[sizeClass]};
        pool.free[sizeClass] = slot;
    }
}

} // namespace

void* Object::operator new(std::size_t size) {
    SlotPool& pool = Pool();
    const auto sizeClass = static_cast<std::uint32_t>((size + sizeof(ObjectSlot) + SizeStep - 1) / SizeStep);
    if (sizeClass >= pool.free.size()) pool.free.resize(sizeClass + 1);
    if (!pool.free[sizeClass]) Refill(pool, sizeClass);
    FreeSlot* slot = pool.free[sizeClass];
    ASAN_UNPOISON_MEMORY_REGION(&slot->slot + 1, sizeClass * SizeStep - sizeof(ObjectSlot));
    pool.free[sizeClass] = slot->next;
    if (++pool.lastSerial == 0) ++pool.lastSerial;
    slot->slot.serial = pool.lastSerial;
    slot->slot.copy = nullptr;
    return &slot->slot + 1;
}

void Object::operator delete(void* memory) {
    auto* slot = reinterpret_cast<FreeSlot*>(static_cast<ObjectSlot*>(memory) - 1);
    SlotPool& pool = Pool();
    slot->slot.serial = 0;
    slot->next = pool.free[slot->slot.sizeClass];
    pool.free[slot->slot.sizeClass] = slot;
    ASAN_POISON_MEMORY_REGION(&slot->slot + 1, slot->slot.sizeClass * SizeStep - sizeof(ObjectSlot));
}

namespace {
PlainHeap* currentHeap = nullptr;
}

PlainHeap& PlainHeap::Process() {
    static PlainHeap heap;
    return heap;
}

PlainHeap& PlainHeap::Current() { return currentHeap ? *currentHeap : Process(); }

PlainHeap::~PlainHeap() {
    // The last made goes first; an object may still look at older ones while it goes.
    while (!objects.empty()) {
        PlainObject* object = objects.back();
        objects.pop_back();
        delete object;
    }
}

void PlainHeap::Adopt(PlainHeap& other) {
    objects.insert(objects.end(), other.objects.begin(), other.objects.end());
    other.objects.clear();
}

PlainHeap::Scope::Scope(PlainHeap& heap) : previous(currentHeap) { currentHeap = &heap; }
PlainHeap::Scope::~Scope() { currentHeap = previous; }

} // namespace Zorvan
