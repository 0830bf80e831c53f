# Chooses what compiles everything, unless CXX or the command line names it: clang 16, or else the newest clang there is.

set(CMAKE_BUILD_TYPE Release CACHE STRING "Debug or Release") # Qt names files after it.

if(NOT DEFINED ENV{CXX})
  set(names clang++-16)
  foreach(version RANGE 40 17 -1)
    list(APPEND names clang++-${version})
  endforeach()
  find_program(CMAKE_CXX_COMPILER NAMES ${names} clang++ DOC "Compiler")
  if(NOT CMAKE_CXX_COMPILER)
    message(FATAL_ERROR "There is no clang++ here. Install clang 16 or a newer one, or name it in CXX.")
  endif()
endif()
