#pragma once

#include <jni.h>

#include <string>
#include <string_view>

// For the files that speak Java.

// The machine that the activity lives in; told when it loads the game.
void setJavaMachine(JavaVM *machine);

std::string fromJava(JNIEnv *java, jstring text); // nothing is an empty text
jstring toJava(JNIEnv *java, std::string_view text);

// "ILJ" for "(ILjava/lang/String;J)V".
std::string argumentTypes(std::string_view signature);
