#pragma once

namespace Zorvan::Detail {

/// Prints the file, the line and the condition, then aborts the program.
[[noreturn, gnu::cold]] void FailAssertion(const char* condition, const char* file, int line);

} // namespace Zorvan::Detail

/// States a condition that the code relies on. If it is false, a test build prints it and aborts. A release build never
/// evaluates the condition, so it must have no side effects. Use this only for mistakes of the programmer: bad content
/// and bad input are logged instead.
#ifdef NDEBUG
#define ZORVAN_ASSERT(...) static_cast<void>(sizeof(!(__VA_ARGS__)))
#else
#define ZORVAN_ASSERT(...) \
    ((__VA_ARGS__) ? static_cast<void>(0) : ::Zorvan::Detail::FailAssertion(#__VA_ARGS__, __FILE__, __LINE__))
#endif
