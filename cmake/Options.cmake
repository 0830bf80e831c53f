# Settings for every file of the project.

include(CheckCXXCompilerFlag)

if(NOT CMAKE_CXX_COMPILER_ID MATCHES Clang OR CMAKE_CXX_COMPILER_VERSION VERSION_LESS 16)
  message(FATAL_ERROR "The compiler must be clang 16 or newer, not ${CMAKE_CXX_COMPILER_ID} ${CMAKE_CXX_COMPILER_VERSION}.")
endif()

set(SANITIZE "" CACHE STRING "Sanitizers to build with, such as 'address,undefined' or 'thread'")

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_CXX_SCAN_FOR_MODULES OFF)
set(CMAKE_POSITION_INDEPENDENT_CODE ON) # All targets need this. Otherwise, Qt modules reject the precompiled header.
set(CMAKE_CXX_COMPILE_OPTIONS_PIE -fPIC) # Programs need it, too: they share the precompiled header with libraries.
# CXXFLAGS are repeated here, because the last option counts. With CXXFLAGS="-g -O0", a debugger shows all variables.
set(CMAKE_CXX_FLAGS_DEBUG "-g1 -Og ${CMAKE_CXX_FLAGS}")
set(CMAKE_CXX_FLAGS_RELEASE "-O2")
set(CMAKE_PCH_WARN_INVALID ON)

# Integer overflow wraps, and a multiplication is never fused with an addition. So a battle is the same on every
# machine.
add_compile_options(-Wall -Wextra -fwrapv -ffp-contract=off)
# Paths of sources are relative to the project's folder. So a debugger that runs there finds them.
add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}/= -ffile-compilation-dir=.)
check_cxx_compiler_flag(-Wmissing-designated-field-initializers WARNS_OF_UNNAMED_FIELDS)
if(WARNS_OF_UNNAMED_FIELDS)
  # An initializer may name only some fields. The others then keep their default values.
  add_compile_options(-Wno-missing-designated-field-initializers)
endif()
# If segments share pages, mold 1.10 may never finish the layout, or it makes a program that does not start.
add_link_options(-fuse-ld=mold -Wl,-z,now,-z,separate-loadable-segments)
set(CMAKE_ENABLE_EXPORTS ON) # Stack traces in the log need the names of functions.
add_link_options($<$<CONFIG:Release>:-Wl,--strip-all>) # Names for debuggers would take 14 MB.
include_directories(${CMAKE_SOURCE_DIR}/src)

if(SANITIZE)
  add_compile_options(-fsanitize=${SANITIZE} -fno-sanitize-recover=all -fno-omit-frame-pointer)
  add_link_options(-fsanitize=${SANITIZE})
endif()

# Thin archives only point to the object files and do not copy them. That saves time and disk space.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qT <TARGET> <OBJECTS>")

find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)
find_package(Qt6 6.4 REQUIRED COMPONENTS Core DBus Gui Qml Quick Svg Network Multimedia WebSockets Test ShaderTools)

# Editors find the compile commands without any set-up.
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
file(CREATE_LINK ${CMAKE_BINARY_DIR}/compile_commands.json ${CMAKE_SOURCE_DIR}/compile_commands.json RESULT ignored SYMBOLIC)
