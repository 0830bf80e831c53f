# Chooses the compiler, unless CXX or the command line names one: clang 16, or the newest installed clang if there is
# no clang 16.

set(CMAKE_BUILD_TYPE Release CACHE STRING "Debug or Release") # Qt uses it in file names.

if(NOT DEFINED ENV{CXX})
  set(names clang++-16)
  foreach(version RANGE 40 17 -1)
    list(APPEND names clang++-${version})
  endforeach()
  find_program(CMAKE_CXX_COMPILER NAMES ${names} clang++ DOC "Compiler")
  if(NOT CMAKE_CXX_COMPILER)
    message(FATAL_ERROR "No clang++ was found. Install clang 16 or newer, or set CXX to its path.")
  endif()
endif()
