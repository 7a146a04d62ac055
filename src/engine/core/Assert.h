#pragma once

namespace Zorvan::Detail {

/// Prints the place and the condition, and aborts the program.
[[noreturn, gnu::cold]] void FailAssertion(const char* condition, const char* file, int line);

} // namespace Zorvan::Detail

/// States something that the code relies on. A test build stops when it is false; a release build only checks that it
/// compiles, so the condition must have no side effects. Bad content and bad input are error lines instead.
#ifdef NDEBUG
#define ZORVAN_ASSERT(...) static_cast<void>(sizeof(!(__VA_ARGS__)))
#else
#define ZORVAN_ASSERT(...) \
    ((__VA_ARGS__) ? static_cast<void>(0) : ::Zorvan::Detail::FailAssertion(#__VA_ARGS__, __FILE__, __LINE__))
#endif
