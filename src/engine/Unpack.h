#pragma once

#include <string>
#include <string_view>

// A seal says that all around it is there: it is put in its place last.
using IsSeal = bool (*)(std::string_view name);

enum class Unpacked { All, Nothing, NoRoom }; // `NoRoom`: nothing either, but the archive is fine

// Unpacks a zip archive below a folder. All of it is written beside its places and checked before anything
// appears, so that a killed game or a full disk leaves whole files or none. Names that don't lie in a folder
// of their own below it are refused with the whole archive. Any thread may do it; what fails leaves a note in
// the log.
Unpacked unpack(const std::string &archive, const std::string &folder, IsSeal isSeal);
