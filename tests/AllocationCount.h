#pragma once

#include <cstddef>
#include <stdexcept>
#include <utility>

#if defined(__SANITIZE_ADDRESS__)

/// Part of the sanitizer, whose header the compiler does not bring along.
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*allocated)(const volatile void*, std::size_t),
                                                         void (*freed)(const volatile void*));

namespace Zorvan {

/// Returns how often this thread has allocated memory since the last call. The first call begins to count.
inline int TakeAllocations() {
    static thread_local int count;
    static const int hook = __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, std::size_t) { ++count; }, [](const volatile void*) {});
    if (!hook) throw std::runtime_error("the sanitizer does not count");
    return std::exchange(count, 0);
}

} // namespace Zorvan

#endif
