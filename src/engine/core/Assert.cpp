/*
 * Reports a false ZORVAN_ASSERT on standard error, which needs no flush before abort ends the
 * process.
 */
#include "engine/core/Assert.h"

#include <cstdio>
#include <cstdlib>

namespace Zorvan::Detail {

void FailAssertion(const char* condition, const char* file, int line) {
    std::fprintf(stderr, "%s:%d: the code relies on %s, which is false\n", file, line, condition);
    std::abort();
}

} // namespace Zorvan::Detail
