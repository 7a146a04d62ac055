// The packet reader for libFuzzer. The tests of the transport run the same function on random input; this is for longer
// hunts, in a build with clang and -fsanitize=fuzzer.

#include "fuzz/PacketReader.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    Quorlimend::Fuzz::ReadReply({data, size});
    return 0;
}
