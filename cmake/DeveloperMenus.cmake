# DeveloperMenus(MODULE) makes the list of all menus for developers. Each menu is a file <Name>Menu.cpp in the module's
# folder DeveloperMenus/ or one of its subfolders. The file ends with DEVELOPER_MENU(<Name>Menu).

function(DeveloperMenus module)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${module}/DeveloperMenus/*Menu.cpp)
  set(declarations "")
  set(calls "")
  foreach(file IN LISTS files)
    cmake_path(GET file STEM menu)
    if(menu STREQUAL "DeveloperMenu")
      continue()
    endif()
    string(APPEND declarations "DeveloperMenuKind KindOf${menu}();\n")
    string(APPEND calls "        KindOf${menu}(),\n")
  endforeach()
  set(list ${CMAKE_BINARY_DIR}/DeveloperMenuKinds.cpp)
  file(CONFIGURE OUTPUT ${list} @ONLY CONTENT
"#include \"${module}/DeveloperMenus/DeveloperMenu.h\"

namespace Tovrask::Bravadon::Controllers
{

${declarations}
std::vector<DeveloperMenuKind> DeveloperMenuKinds()
{
    return {
${calls}    };
}

}
")
  target_sources(${module} PRIVATE ${list})
endfunction()
