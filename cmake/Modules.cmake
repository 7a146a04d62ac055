# The project is made of modules: one folder below src/, one target, one list of what it may use.
#
#   zorvan_module(engine/scene USES engine/core PACKAGES PkgConfig::SDL2)
#
# declares src/engine/scene. Headers are included by the module's path ("engine/scene/Node.h"), and only headers of the
# modules in USES, and of those they use themselves, can be found: an include against the direction of the layers does
# not compile. Modules are object libraries, so that classes which register themselves are always linked.

set(ZORVAN_INCLUDES ${CMAKE_BINARY_DIR}/include)
set(ZORVAN_EMPTY ${CMAKE_BINARY_DIR}/empty.cpp)
file(CONFIGURE OUTPUT ${ZORVAN_EMPTY} CONTENT "")

function(zorvan_target_name out path)
    string(REPLACE "/" "_" name ${path})
    set(${out} ${name} PARENT_SCOPE)
endfunction()

# Tests wait far longer for the compiler than for the code above the engine, so a debug build optimises only the modules
# that use the header Common. The service layer mostly waits for servers, and a release build optimises it less.
function(zorvan_optimise target header)
    if(NOT header STREQUAL Common)
        target_compile_options(${target} PRIVATE $<$<CONFIG:Debug>:-O0>)
    endif()
    if(header STREQUAL Service)
        target_compile_options(${target} PRIVATE $<$<CONFIG:Release>:-O1>)
    endif()
endfunction()

# A target that does nothing but precompile cmake/<name>.h for others.
function(zorvan_shared_header name)
    add_library(header_${name} OBJECT ${ZORVAN_EMPTY})
    target_link_libraries(header_${name} PRIVATE ${ARGN})
    target_precompile_headers(header_${name} PRIVATE ${PROJECT_SOURCE_DIR}/cmake/${name}.h)
    zorvan_optimise(header_${name} ${name})
endfunction()

# Lets a target use the header that zorvan_shared_header has precompiled. clang-tidy can't read the result, so for it the
# text is included.
function(zorvan_include_first target name)
    if(ZORVAN_INSPECT)
        target_compile_options(${target} PRIVATE "SHELL:-include ${PROJECT_SOURCE_DIR}/cmake/${name}.h")
    else()
        target_precompile_headers(${target} REUSE_FROM header_${name})
    endif()
endfunction()

# All modules that the given ones use, themselves included.
function(zorvan_closure out)
    set(found "")
    set(open ${ARGN})
    while(open)
        list(POP_FRONT open path)
        if(NOT path IN_LIST found)
            list(APPEND found ${path})
            zorvan_target_name(name ${path})
            if(NOT TARGET ${name})
                message(FATAL_ERROR "No module ${path}: declare it before the ones that use it")
            endif()
            get_target_property(uses ${name} ZORVAN_USES)
            if(uses)
                list(APPEND open ${uses})
            endif()
        endif()
    endwhile()
    set(${out} ${found} PARENT_SCOPE)
endfunction()

# Merges a target's files folder by folder, up to twelve at a time, so that a new file disturbs only its neighbours.
function(zorvan_merge_by_folder target root)
    set_target_properties(${target} PROPERTIES UNITY_BUILD_MODE GROUP)
    foreach(source ${ARGN})
        cmake_path(GET source PARENT_PATH folder)
        cmake_path(RELATIVE_PATH folder BASE_DIRECTORY ${root})
        string(MAKE_C_IDENTIFIER ${folder} group)
        list(LENGTH sources_${group} count)
        list(APPEND sources_${group} ${source})
        math(EXPR batch "${count} / 12")
        set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${group}_${batch})
    endforeach()
endfunction()

function(zorvan_module path)
    cmake_parse_arguments(PARSE_ARGV 1 MODULE "BY_FOLDER" "HEADER" "USES;PACKAGES")
    if(NOT MODULE_HEADER)
        set(MODULE_HEADER Common)
    endif()
    zorvan_target_name(name ${path})
    set(folder ${PROJECT_SOURCE_DIR}/src/${path})

    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
    if(NOT sources)
        set(sources ${ZORVAN_EMPTY})
    endif()
    add_library(${name} OBJECT ${sources})
    set_target_properties(${name} PROPERTIES ZORVAN_USES "${MODULE_USES}" UNITY_BUILD ${ZORVAN_MERGE})
    if(MODULE_BY_FOLDER)
        zorvan_merge_by_folder(${name} ${folder} ${sources})
    endif()

    # The module's own include root holds nothing but a link to its folder.
    cmake_path(GET path PARENT_PATH parent)
    file(MAKE_DIRECTORY ${ZORVAN_INCLUDES}/${name}/${parent})
    file(CREATE_LINK ${folder} ${ZORVAN_INCLUDES}/${name}/${path} SYMBOLIC)
    target_include_directories(${name} PUBLIC ${ZORVAN_INCLUDES}/${name})

    foreach(use ${MODULE_USES})
        zorvan_target_name(used ${use})
        target_link_libraries(${name} PUBLIC ${used})
    endforeach()
    target_link_libraries(${name} PUBLIC ${MODULE_PACKAGES})
    zorvan_include_first(${name} ${MODULE_HEADER})
    zorvan_optimise(${name} ${MODULE_HEADER})
endfunction()

# Links a program with whole modules.
function(zorvan_link program)
    zorvan_closure(paths ${ARGN})
    foreach(path ${paths})
        zorvan_target_name(name ${path})
        target_link_libraries(${program} PRIVATE ${name})
    endforeach()
endfunction()

# Code outside src/ that several programs share. Linking <name> brings its objects and those of the parts that it uses;
# the target that compiles them is <name>_objects.
function(zorvan_part name)
    cmake_parse_arguments(PARSE_ARGV 1 PART "" "" "SOURCES;USES")
    add_library(${name}_objects OBJECT ${PART_SOURCES})
    target_link_libraries(${name}_objects PUBLIC ${PART_USES})
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE ${name}_objects $<TARGET_OBJECTS:${name}_objects>)
endfunction()

# The tests of one module: every .cpp file of the same folder below tests/, in one program.
#
#   zorvan_tests(engine/scene)                         links src/engine/scene and what it uses
#   zorvan_tests(framework USES engine/platform)       links more than that
function(zorvan_tests path)
    cmake_parse_arguments(PARSE_ARGV 1 TESTS "" "" "USES;PACKAGES")
    zorvan_target_name(name ${path})
    file(GLOB sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/${path}/*.cpp)
    if(NOT sources)
        return()
    endif()
    add_executable(test_${name} ${sources})
    set(modules ${TESTS_USES})
    if(TARGET ${name} AND IS_DIRECTORY ${PROJECT_SOURCE_DIR}/src/${path})
        list(APPEND modules ${path})
    endif()
    zorvan_link(test_${name} ${modules})
    target_include_directories(test_${name} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
    target_link_libraries(test_${name} PRIVATE GTest::gmock GTest::gtest_main ${TESTS_PACKAGES})
    target_compile_definitions(test_${name} PRIVATE
        ZORVAN_ASSETS="${PROJECT_SOURCE_DIR}/assets" ZORVAN_TEST_DATA="${PROJECT_SOURCE_DIR}/tests/${path}")
    target_compile_options(test_${name} PRIVATE -O0)
    set_target_properties(test_${name} PROPERTIES UNITY_BUILD ${ZORVAN_MERGE})
    zorvan_include_first(test_${name} Tests)
    add_test(NAME ${path} COMMAND test_${name} --gtest_brief=1 WORKING_DIRECTORY ${PROJECT_SOURCE_DIR})
    set_tests_properties(${path} PROPERTIES TIMEOUT 1200
        ENVIRONMENT "LSAN_OPTIONS=suppressions=${PROJECT_SOURCE_DIR}/cmake/leak.supp:print_suppressions=0")
endfunction()
