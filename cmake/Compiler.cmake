# What every file of the project is compiled with.

find_program(CCACHE ccache)
if(CCACHE)
    # What it has to be told before it trusts precompiled headers.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} ${CCACHE})
    add_compile_options(-fpch-preprocess)
endif()

add_compile_options(-Wall -Wextra -Wno-unused-parameter -Werror=return-type -Werror=switch)

# A run repeats exactly on every machine: arithmetic happens in the order in which it is written.
add_compile_options(-ffp-contract=off)

# Debug information is what makes a debug build slow to build and to link; lines and names are enough for a stack trace.
set(CMAKE_CXX_FLAGS_DEBUG "-O1 -g1")
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -DNDEBUG")

if(ZORVAN_SANITIZE)
    add_compile_options(-fsanitize=${ZORVAN_SANITIZE} -fno-omit-frame-pointer)
    add_link_options(-fsanitize=${ZORVAN_SANITIZE})
endif()
