// The packet reader for libFuzzer. The tests of the transport run the same function on random input; this is for longer
// hunts. With GCC, compile everything with -fsanitize-coverage=trace-cmp, link clang's libclang_rt.fuzzer, and run it
// with -use_value_profile=1.

#include "fuzz/PacketReader.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    Quorlimend::Fuzz::ReadReply({data, size});
    return 0;
}
