#include "engine/core/Object.h"

#include <new>
#include <thread>

#include <malloc.h>

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Memory.h"

#if defined(__SANITIZE_ADDRESS__)
#include <sanitizer/asan_interface.h>
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#else
#define ASAN_POISON_MEMORY_REGION(address, size) ((void)0)
#define ASAN_UNPOISON_MEMORY_REGION(address, size) ((void)0)
#endif

namespace Zorvan {

ZORVAN_REGISTER(Object, PlainObject, Counted);

// The memory of objects.
//
// A Ptr reads the slot of its object even after the object was destroyed. The memory of a slot is therefore never
// returned to the system and never used for anything but objects. Slots are cut from large blocks, and their sizes are
// multiples of 16 bytes. For each size there is a list of free slots. A new object gets the slot that was freed last.
// With the address sanitizer, the memory behind a free slot is poisoned, so that the use of a raw pointer to a
// destroyed object is still reported.

namespace {

static_assert(sizeof(ObjectSlot) == 16);

constexpr std::size_t SizeStep = 16;
constexpr std::size_t BlockSize = 64 * 1024;

struct FreeSlot {
    ObjectSlot slot;
    FreeSlot* next;
};

struct SlotPool {
    std::vector<FreeSlot*> free;
    /// All blocks. The code never reads this list, but without it the leak checker would report the blocks as leaked.
    std::vector<void*> blocks;
    std::size_t freeBytes = 0;
    std::uint32_t lastSerial = 0;
    const std::thread::id thread = std::this_thread::get_id();
};

/// Returns the pool from which all objects get their memory. It has no lock, because all objects are created and
/// deleted on one thread.
SlotPool& Pool() {
    // Never deleted, because statics may still free objects when the program exits.
    static SlotPool* pool = new SlotPool;
    ZORVAN_ASSERT(pool->thread == std::this_thread::get_id());
    return *pool;
}

void Refill(SlotPool& pool, std::uint32_t sizeClass) {
    const std::size_t size = sizeClass * SizeStep;
    const std::size_t count = std::max<std::size_t>(1, BlockSize / size);
    auto* memory = static_cast<std::byte*>(::operator new(size* count, std::align_val_t(64)));
    pool.blocks.push_back(memory);
    pool.freeBytes += size * count;
    for (std::size_t i = count; i-- > 0;) {
        auto* slot = new (memory + i * size) FreeSlot{{0, sizeClass, nullptr}, pool.free[sizeClass]};
        pool.free[sizeClass] = slot;
    }
}

} // namespace

// Nodes and components take a multiple of 64 bytes, the size of a cache line. Plain objects are small and numerous, so
// PlainObject packs them more closely.
void* Object::operator new(std::size_t size) { return Allocate(size, 64); }

void* Object::Allocate(std::size_t size, std::size_t step) {
    SlotPool& pool = Pool();
    const auto sizeClass = static_cast<std::uint32_t>((size + sizeof(ObjectSlot) + step - 1) / step * step / SizeStep);
    if (sizeClass >= pool.free.size()) pool.free.resize(sizeClass + 1);
    if (!pool.free[sizeClass]) Refill(pool, sizeClass);
    FreeSlot* slot = pool.free[sizeClass];
    ASAN_UNPOISON_MEMORY_REGION(&slot->slot + 1, sizeClass * SizeStep - sizeof(ObjectSlot));
    pool.free[sizeClass] = slot->next;
    pool.freeBytes -= sizeClass * SizeStep;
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
    pool.freeBytes += slot->slot.sizeClass * SizeStep;
    ASAN_POISON_MEMORY_REGION(&slot->slot + 1, slot->slot.sizeClass * SizeStep - sizeof(ObjectSlot));
}

// Defined in this file because it needs the pool.
std::size_t Memory::GetUsed() {
#if defined(__SANITIZE_ADDRESS__)
    return __sanitizer_get_current_allocated_bytes() - Pool().freeBytes;
#else
    const struct mallinfo2 heap = mallinfo2();
    return heap.uordblks + heap.hblkhd - Pool().freeBytes;
#endif
}

namespace {

std::vector<PlainObject*>& PlainObjects() {
    static auto* objects = new std::vector<PlainObject*>;
    return *objects;
}

} // namespace

Object* PlainHeap::Process() {
    struct Everlasting : Object {};
    static Object* process = new Everlasting;
    return process;
}

std::size_t PlainHeap::GetCount() { return PlainObjects().size(); }

PlainObject* PlainHeap::Make(const Type& type) {
    const OwnerScope making;
    auto* object = static_cast<PlainObject*>(type.Make());
    if (!object) throw std::logic_error("a " + std::string(type.GetName()) + " cannot be made by its name");
    Add(*object, making);
    return object;
}

void PlainHeap::Add(PlainObject& object, const OwnerScope& making) {
    ZORVAN_ASSERT(dynamic_cast<void*>(&object) == &object); // the base with ZORVAN_CLASS must come first
    if (const OwnerScope* around = making.outer; around && !object.isGiven) {
        object.owner = around->owner;
        object.isGiven = around->manner == OwnerScope::Gives;
    }
    PlainObjects().push_back(&object);
    object.SetUp();
}

bool PlainHeap::IsOwned(const PlainObject& object) {
    // Objects that own each other form a circle without an end. A chain of owners that is longer than LongestChain is
    // treated as such a circle.
    constexpr int LongestChain = 256;
    const Object* owner = &object;
    for (int step = 0; owner && step < LongestChain; ++step) {
        const auto* plain = owner->As<PlainObject>();
        if (!plain) return true;
        owner = plain->owner;
    }
    return false;
}

void PlainHeap::Sweep() {
    std::vector<PlainObject*> lost;
    std::erase_if(PlainObjects(), [&](PlainObject* object) {
        if (IsOwned(*object)) return false;
        lost.push_back(object);
        return true;
    });
    // Deletes the newest object first, because a destructor may still use older objects.
    for (auto object = lost.rbegin(); object != lost.rend(); ++object) delete *object;
}

Counted::~Counted() {
    while (firstWeak) firstWeak->Join(nullptr);
}

void WeakLink::Join(Counted* object) {
    if (object == target) return;
    if (target) {
        (previous ? previous->next : target->firstWeak) = next;
        if (next) next->previous = previous;
    }
    target = object;
    previous = nullptr;
    next = target ? std::exchange(target->firstWeak, this) : nullptr;
    if (next) next->previous = this;
}

} // namespace Zorvan
