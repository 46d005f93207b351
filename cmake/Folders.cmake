# One static library per folder of src/, and the programs that join them.

set(game_folders "")

# game_folder(NAME LINKS library...): src/NAME with all below it.
function(game_folder name)
  cmake_parse_arguments(arg "" "" "LINKS" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${name}/*.cpp)
  list(FILTER sources EXCLUDE REGEX "/(PhoneExports|main)\\.cpp$")
  add_library(game_${name} STATIC ${sources})
  target_include_directories(game_${name} PUBLIC ${CMAKE_SOURCE_DIR}/src)
  target_link_libraries(game_${name} PUBLIC Threads::Threads ${arg_LINKS})
  set(game_folders ${game_folders} ${name} PARENT_SCOPE)
endfunction()

# Links a target with the given folders, whose libraries may call one another in a ring.
function(link_folders target)
  list(TRANSFORM ARGN PREPEND game_ OUTPUT_VARIABLE libraries)
  list(JOIN libraries "," group)
  target_link_libraries(${target} PRIVATE "$<LINK_GROUP:RESCAN,${group}>")
endfunction()

# The functions that the phone calls, which are found by name while the program runs.
function(add_phone_exports target)
  target_sources(${target} PRIVATE $<TARGET_OBJECTS:phone_exports>)
  set_target_properties(${target} PROPERTIES ENABLE_EXPORTS ON)
endfunction()

# libgame.so for the phone and the same game as a desktop program.
function(game_programs)
  set(phone_folders ${game_folders})
  list(REMOVE_ITEM phone_folders host lab)

  # The functions that the phone calls are compiled into each program itself, so that none is left out.
  add_library(phone_exports OBJECT src/core/PhoneExports.cpp)
  target_include_directories(phone_exports PRIVATE src)
  target_link_libraries(phone_exports PRIVATE jni)

  add_library(game SHARED $<TARGET_OBJECTS:phone_exports>)
  link_folders(game ${phone_folders})

  add_executable(desktop src/main.cpp)
  set_target_properties(desktop PROPERTIES OUTPUT_NAME game RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR})
  link_folders(desktop ${game_folders})
  add_phone_exports(desktop)
  target_link_libraries(desktop PRIVATE devserver_library)
  target_compile_definitions(game_host PRIVATE GAME_PACKAGE_FOLDER="${package_folder}")
  if(TARGET package)
    add_dependencies(desktop package)
  endif()
endfunction()
