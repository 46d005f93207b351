#pragma once

#include <cstddef>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>

namespace painter {

// Painted once, kept for every worktree and every build on this machine. The folder is
// $DAHAI_PAINT_CACHE, or dahai/paint in the user's cache folder.
//
// Returns the bytes kept under `key`, or those that `make` returns now. An empty result is not kept.
std::string cached(std::string_view key, const std::function<std::string()> &make);

// Part of a key: changes when one of these sources of the painter does. Names are relative to
// assets/painter, "looks/Button.cpp".
std::string sourceStamp(std::initializer_list<std::string_view> sources);

// The same for all that Paint.h offers.
std::string drawingStamp();

// Calls work(0) to work(count - 1), on all cores. The first that throws ends it, and throws here.
void inParallel(size_t count, const std::function<void(size_t)> &work);

} // namespace painter
