#pragma once

#include <string>
#include <string_view>

// A seal says that all around it is there: it is put in its place last.
using IsSeal = bool (*)(std::string_view name);

enum class Unpacked { All, Nothing, NoRoom }; // `NoRoom`: nothing either, but the archive is fine

// Unpacks a zip archive below a folder. All of it is written beside its places and checked before anything
// appears, so that a killed game or a full disk leaves whole files or none. Hidden files, and those that lie
// in no folder of their own, are left out; an archive with names that lead elsewhere is refused, and one that
// would swell beyond all measure. Any thread may do it; what fails leaves a note in the log. `seals` gets the
// names of those that were put in their places, one a line.
Unpacked unpack(const std::string &archive, const std::string &folder, IsSeal isSeal,
                std::string *seals = nullptr);
