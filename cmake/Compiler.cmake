# What every file of the project is compiled with.

find_program(CCACHE ccache)
if(CCACHE)
    # What it has to be told before it trusts precompiled headers.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_DEPEND=1
        CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} ${CCACHE})
    add_compile_options(-fpch-preprocess)
endif()

add_compile_options(-Wall -Wextra -Wno-unused-parameter -Werror=return-type -Werror=switch)

# Merged files are included instead of compiled, which makes the compiler take them for headers.
if(ZORVAN_MERGE)
    add_compile_options(-Wno-subobject-linkage)
endif()

# When g++ optimises, it takes a field behind a downcast for a write beyond the base class.
if(CMAKE_BUILD_TYPE STREQUAL Release)
    add_compile_options(-Wno-stringop-overflow)
endif()

# Everywhere, since a precompiled header only serves files that agree on it.
add_compile_options(-pthread)

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
    # Some sixty test programs hold the whole game each; this takes a quarter off their size and costs no time.
    add_link_options($<$<CONFIG:Debug>:-Wl,--compress-debug-sections=zlib>)
endif()

# A run repeats exactly on every machine: arithmetic happens in the order in which it is written.
add_compile_options(-ffp-contract=off)

# Debug information is what makes a debug build slow to build and to link; lines and names are enough for a stack trace.
set(CMAKE_CXX_FLAGS_DEBUG "-O1 -g1")
if(ZORVAN_INSPECT)
    set(CMAKE_CXX_FLAGS_DEBUG "-O0 -g")
endif()
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -DNDEBUG")

if(ZORVAN_SANITIZE)
    add_compile_options(-fsanitize=${ZORVAN_SANITIZE} -fno-omit-frame-pointer)
    add_link_options(-fsanitize=${ZORVAN_SANITIZE})
endif()
if(ZORVAN_SANITIZE MATCHES undefined)
    add_compile_options(-fno-sanitize-recover=undefined)
    # These four guard every use of a pointer, which doubles the time of a build; the address sanitizer finds most of
    # what they find.
    if(NOT ZORVAN_STRICT)
        add_compile_options(-fno-sanitize=null,alignment,object-size,pointer-overflow)
    endif()
endif()
