# Precompiled headers, and the settings with which ccache accepts them.

set(COMMON_HEADERS <algorithm> <cmath> <functional> <map> <memory> <optional> <string> <string_view>
    <unordered_map> <utility> <vector> <boost/describe.hpp> <boost/mp11.hpp> <boost/intrusive/list.hpp> <fmt/format.h>)
set(ENGINE_HEADERS ${COMMON_HEADERS} <filesystem> <engine/animation/Tween.h> <engine/base/Format.h>
    <engine/core/Application.h> <engine/core/SceneObject.h> <engine/resources/Resources.h>
    <engine/templates/ComponentType.h>)
set(SCREEN_HEADERS ${ENGINE_HEADERS} <any> <ranges> <engine/ui/controls/Button.h> <engine/ui/Image.h>
    <engine/ui/Text.h> <game/tables/Enums.h> <packages/navigation/views/PopupController.h>)
set(CMAKE_PCH_INSTANTIATE_TEMPLATES ON)

find_program(CCACHE ccache)
if(CCACHE)
    # Working copies share compiled files: their path is removed from commands and messages. Those in a path
    # with spaces do not share, because ccache does not remove such a path from the lists of included headers.
    if(NOT CMAKE_SOURCE_DIR MATCHES " ")
        set(shared CCACHE_BASEDIR=${CMAKE_SOURCE_DIR})
    endif()
    set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env ${shared}
        CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
    add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}/=)
endif()
add_compile_options($<$<COMPILE_LANGUAGE:CXX>:SHELL:-Xclang$<SEMICOLON>-fno-pch-timestamp>)
# The usual form, "-Xclang -include-pch", hides the path from ccache.
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE>)

# precompile(target headers…): precompiles these headers for the target. Without headers, the target uses
# those of the target that is named in PRECOMPILED.
function(precompile target)
    if(NOT ARGN)
        target_precompile_headers(${target} REUSE_FROM ${PRECOMPILED})
        return()
    endif()
    target_precompile_headers(${target} PRIVATE ${ARGN})
    # ccache compares this list, and the text of each header, instead of the precompiled header: that contains
    # paths of the working copy.
    file(WRITE ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${target}.dir/cmake_pch.hxx.pch.sum "${ARGN}")
endfunction()
