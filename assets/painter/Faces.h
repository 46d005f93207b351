#pragma once

namespace painter {

struct Folders;

// The messenger's friends from friends.tsv, with a face for each, as the desktop's stand-in for the phone
// wants them. Returns how many failed.
int paintFaces(const Folders &folders);

} // namespace painter
