# The libraries of other people, each under one short name.

find_package(PkgConfig REQUIRED)
find_package(CURL REQUIRED)
find_package(OpenSSL REQUIRED)
find_package(Threads REQUIRED)

function(system_library name)
  add_library(${name} INTERFACE)
  foreach(module ${ARGN})
    pkg_check_modules(${name}_${module} REQUIRED IMPORTED_TARGET ${module})
    target_link_libraries(${name} INTERFACE PkgConfig::${name}_${module})
  endforeach()
endfunction()

system_library(sdl sdl2 SDL2_image SDL2_ttf SDL2_mixer)
system_library(webp libwebp)
system_library(gles glesv2 egl)
system_library(zlib zlib minizip)
system_library(paint_libraries cairo pangocairo harfbuzz-subset libwebp)
system_library(vorbis vorbis vorbisenc vorbisfile ogg)
system_library(sqlite sqlite3)
system_library(httplib cpp-httplib) # with its own switches: they change the size of its classes

add_library(curl INTERFACE)
target_link_libraries(curl INTERFACE CURL::libcurl)
add_library(openssl INTERFACE)
target_link_libraries(openssl INTERFACE OpenSSL::Crypto OpenSSL::SSL)

add_library(rapidjson INTERFACE)
target_compile_definitions(rapidjson INTERFACE RAPIDJSON_HAS_STDSTRING=1)

# Only the JDK's headers: the phone, or our stand-in for it, brings the machine.
file(GLOB jdks /usr/lib/jvm/java-17-openjdk-*)
find_path(JNI_HEADERS jni.h HINTS ${jdks} $ENV{JAVA_HOME} PATH_SUFFIXES include REQUIRED)
add_library(jni INTERFACE)
target_include_directories(jni SYSTEM INTERFACE ${JNI_HEADERS} ${JNI_HEADERS}/linux)
