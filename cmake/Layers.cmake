# Layers. Sources include one another by their path from the top folder ("engine/core/Task.h"). A library
# finds only its own folder and those of the libraries that it lists under USES; other includes do not
# compile. Therefore each layer has its own include folder, with a link to its sources.

# layer(engine USES … LINKS …): an object library of all sources below the folder. The target has the name of
# the path, with "_" for "/": packages/logging -> packages_logging.
# STATIC: for code without static registration. Programs then link only what they use.
# CLOSED: users of the layer do not inherit its USES, and must list them themselves.
# PRECOMPILE: headers to precompile, for this layer and for those declared after it.
function(layer path)
    cmake_parse_arguments(LAYER "STATIC;CLOSED" "" "USES;LINKS;EXCLUDE;PRECOMPILE" ${ARGN})
    set(kind OBJECT)
    if(LAYER_STATIC)
        set(kind STATIC)
    endif()
    set(inherited PUBLIC)
    if(LAYER_CLOSED)
        set(inherited PRIVATE)
    endif()
    string(REPLACE "/" "_" name ${path})
    set(root ${CMAKE_BINARY_DIR}/layers/${name})
    get_filename_component(parent ${path} DIRECTORY)
    file(MAKE_DIRECTORY ${root}/${parent})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/${path} ${root}/${path} SYMBOLIC)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${path}/*.cpp)
    foreach(folder ${LAYER_EXCLUDE})
        list(FILTER sources EXCLUDE REGEX "/${path}/${folder}/")
    endforeach()
    add_library(${name} ${kind} ${sources})
    precompile(${name} ${LAYER_PRECOMPILE})
    if(LAYER_PRECOMPILE)
        set(PRECOMPILED ${name} PARENT_SCOPE)
    endif()
    target_include_directories(${name} PUBLIC ${root})
    target_link_libraries(${name} PUBLIC ${LAYER_LINKS} ${inherited} ${LAYER_USES})
    set_property(GLOBAL APPEND PROPERTY LAYERS ${name})
endfunction()

# program(name SOURCES … LAYERS … PRECOMPILE …): an executable. It must list all layers that it needs, since
# object libraries pass on only usage requirements. LAYERS ALL: every layer declared so far.
function(program name)
    cmake_parse_arguments(PROGRAM "" "" "SOURCES;LAYERS;LINKS;PRECOMPILE" ${ARGN})
    if(PROGRAM_LAYERS STREQUAL "ALL")
        get_property(PROGRAM_LAYERS GLOBAL PROPERTY LAYERS)
    endif()
    add_executable(${name} ${PROGRAM_SOURCES})
    target_link_libraries(${name} PRIVATE ${PROGRAM_LAYERS} ${PROGRAM_LINKS})
    precompile(${name} ${PROGRAM_PRECOMPILE})
    target_link_options(${name} PRIVATE $<$<CONFIG:Debug>:-rdynamic>)  # function names in stack traces
    add_dependencies(${name} resources)
endfunction()

file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/layers/tests)
file(CREATE_LINK ${CMAKE_SOURCE_DIR}/tests ${CMAKE_BINARY_DIR}/layers/tests/tests SYMBOLIC)

# tests(tests/engine LAYERS …): a GoogleTest program of all sources below the folder.
function(tests path)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${path}/*.cpp)
    string(REPLACE "/" "_" name ${path})
    set(PRECOMPILED tests_engine)
    program(${name} SOURCES ${sources} LINKS GTest::gmock_main ${ARGN})
    target_include_directories(${name} PRIVATE ${CMAKE_BINARY_DIR}/layers/tests)
    target_link_options(${name} PRIVATE -rdynamic)
    target_compile_options(${name} PRIVATE -O1)  # only the code under test needs full optimisation
    set(common WORKING_DIRECTORY ${CMAKE_BINARY_DIR} DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60
        NO_PRETTY_VALUES)  # keeps the names that --gtest_filter accepts
    # Temporary files are kept in memory, since the game flushes its saves to disk often.
    set(properties PROPERTIES TIMEOUT 300 ENVIRONMENT TMPDIR=/dev/shm)
    gtest_discover_tests(${name} ${common} TEST_FILTER "-*AgainstTheClock.*" ${properties})
    # Tests that measure real time run alone: others in parallel would distort the result.
    gtest_discover_tests(${name} ${common} TEST_FILTER "*AgainstTheClock.*" ${properties} RUN_SERIAL ON)
endfunction()

# benchmark(name): builds benchmarks/<name>.cpp; tools/bench <name> runs it.
function(benchmark name)
    program(bench_${name} SOURCES ${CMAKE_SOURCE_DIR}/benchmarks/${name}.cpp ${ARGN})
endfunction()
