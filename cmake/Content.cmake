# Checks content/ and the templates of the screens and packs them for the game, into assets/ beside the programs.

set(SETTINGS settings.json CACHE FILEPATH "File with the settings that differ between builds. A release needs its own file.")

if(CMAKE_BUILD_TYPE STREQUAL Release AND SETTINGS STREQUAL settings.json)
  message(NOTICE "This build uses the keys in settings.json, which are public. For a release, set -DSETTINGS=FILE.")
endif()

add_executable(Content ${CMAKE_SOURCE_DIR}/src/Programs/Content/Main.cpp)
target_link_libraries(Content PRIVATE Tools.Content)

add_executable(Sounds ${CMAKE_SOURCE_DIR}/src/Programs/Sounds/Main.cpp)
target_link_libraries(Sounds PRIVATE Tools.Sounds)

# Makes sound files in `folder` from the recipes in content/sounds/. Loops become Ogg files, all others FLAC.
function(MakeSounds folder result)
  file(GLOB_RECURSE recipes RELATIVE ${CMAKE_SOURCE_DIR}/content CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/sounds/*.json)
  set(sounds "")
  foreach(recipe IN LISTS recipes)
    string(REGEX REPLACE "json$" "sound" sound ${folder}/${recipe})
    add_custom_command(OUTPUT ${sound} DEPENDS Sounds ${CMAKE_SOURCE_DIR}/content/${recipe}
      COMMAND Sounds content/${recipe} ${sound}
      WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMENT "Making a sound from ${recipe}" VERBATIM)
    list(APPEND sounds ${sound})
  endforeach()
  set(${result} ${sounds} PARENT_SCOPE)
endfunction()

# PackContent(TEMPLATES folder) adds the target Assets. Programs that read assets/ depend on this target.
function(PackContent)
  cmake_parse_arguments(PARSE_ARGV 0 pack "" "TEMPLATES" "")
  cmake_path(ABSOLUTE_PATH SETTINGS BASE_DIRECTORY ${CMAKE_SOURCE_DIR} OUTPUT_VARIABLE settings)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/* ${CMAKE_SOURCE_DIR}/${pack_TEMPLATES}/*.qml
    ${CMAKE_SOURCE_DIR}/${pack_TEMPLATES}/qmldir)

  get_property(modules GLOBAL PROPERTY QML_MODULES)
  set(types "")
  foreach(module IN LISTS modules)
    string(REPLACE . / path ${module})
    list(APPEND types ${CMAKE_BINARY_DIR}/qml/${path}/${module}.qmltypes)
  endforeach()

  set(made ${CMAKE_BINARY_DIR}/made)
  MakeSounds(${made} sounds)

  set(lint "")
  if(NOT CMAKE_COMPILE_WARNING_AS_ERROR)
    set(lint --lenient-lint)
  endif()
  set(stamp ${CMAKE_BINARY_DIR}/content/packed)
  add_custom_command(OUTPUT ${stamp} DEPENDS Content ${files} ${sounds} ${settings} ${types}
    COMMAND Content --content content --made ${made} --templates ${pack_TEMPLATES} --settings ${settings}
      --types ${CMAKE_BINARY_DIR}/qml --output ${CMAKE_BINARY_DIR}/assets --work ${CMAKE_BINARY_DIR}/content ${lint}
    COMMAND ${CMAKE_COMMAND} -E touch ${stamp}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMENT "Packing the content" VERBATIM)
  add_custom_target(Assets ALL DEPENDS ${stamp})
endfunction()

# Adds the target CheckedTemplates. It checks that the game can create each template that the content or another
# template names. It also checks that the template's timelines have the tracks and signals that the code needs.
function(CheckTemplates)
  set(packed ${CMAKE_BINARY_DIR}/content/packed)
  set(stamp ${CMAKE_BINARY_DIR}/content/checked)
  add_custom_command(OUTPUT ${stamp} DEPENDS Templates ${packed}
    COMMAND Templates
    COMMAND ${CMAKE_COMMAND} -E touch ${stamp}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMENT "Checking the templates" VERBATIM)
  add_custom_target(CheckedTemplates ALL DEPENDS ${stamp})
endfunction()
