# Checks content/ and the templates of the screens and packs them for the game, into assets/ beside the programs.

set(SETTINGS settings.json CACHE FILEPATH "What differs between builds. A release names a file of its own.")

add_executable(Content ${CMAKE_SOURCE_DIR}/Tools/Mains/Content.cpp)
target_link_libraries(Content PRIVATE Tools.Content)

# PackContent(TEMPLATES folder): the target Assets. Programs that read the content depend on it.
function(PackContent)
  cmake_parse_arguments(PARSE_ARGV 0 pack "" "TEMPLATES" "")
  cmake_path(ABSOLUTE_PATH SETTINGS BASE_DIRECTORY ${CMAKE_SOURCE_DIR} OUTPUT_VARIABLE settings)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/* ${CMAKE_SOURCE_DIR}/${pack_TEMPLATES}/*.qml)

  get_property(modules GLOBAL PROPERTY QML_MODULES)
  set(types "")
  foreach(module IN LISTS modules)
    string(REPLACE . / path ${module})
    list(APPEND types ${CMAKE_BINARY_DIR}/qml/${path}/${module}.qmltypes)
  endforeach()

  set(stamp ${CMAKE_BINARY_DIR}/content/packed)
  add_custom_command(OUTPUT ${stamp} DEPENDS Content ${files} ${settings} ${types}
    COMMAND Content --content content --templates ${pack_TEMPLATES} --settings ${settings}
      --types ${CMAKE_BINARY_DIR}/qml --output ${CMAKE_BINARY_DIR}/assets --work ${CMAKE_BINARY_DIR}/content
    COMMAND ${CMAKE_COMMAND} -E touch ${stamp}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMENT "Packing the content" VERBATIM)
  add_custom_target(Assets ALL DEPENDS ${stamp})
endfunction()
