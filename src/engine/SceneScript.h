#pragma once

#include "engine/Geometry.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// What a scene file says, as plain values: which pictures stand where at which moment. SceneFile.cpp puts
// them on the screen.
//
// A part takes a line; a blank before it for each part that it stands in.
//
//     sequence touch 0.2 ends
//     picture sprite/tw/bt_ok.png scale 0:1 .06:.9 out .14:1.04 .2:1
//      picture fx/gleam.png light at 0:-80,0 .2:80,0
//
// assets/README.md tells all its words, and the templates that people write scenes with.

// How a value gets to a key: evenly, slow at both ends, gathering speed, losing it, past the aim and back,
// first a little the wrong way, falling and bouncing, swinging about the aim, all at once.
enum class Ease : uint8_t { Even, Soft, In, Out, Back, Wind, Bounce, Spring, Jump };

struct SceneKey {
    float time = 0;
    Ease ease = Ease::Soft;
    float value[3]{}; // of a picture: its number among the part's pictures
};

// One thing about a part over time.
struct SceneTrack {
    enum Kind : uint8_t { Place, Scale, Turn, Fade, Tint, Portion, Shows };
    Kind kind = Place;
    float every = 0; // begins anew after so many seconds, whatever its sequence does; 0: never
    std::vector<SceneKey> keys;

    void at(float time, float (&value)[3]) const;
};

struct ScenePart {
    enum Kind : uint8_t { Group, Picture, Words, Arc, Bar, Window };
    Kind kind = Group;
    int parent = -1;  // always an earlier one
    std::string what; // the picture's name, or the words
    Vec2 anchor{0.5f, 0.5f};
    Size size;          // other than the picture's own; the letters' height of words
    bool light = false; // added to what lies under it
    bool flip = false;
    bool both = false;  // a bar that grows from its middle, not from its left end
    bool under = false; // behind the part in which it stands

    // It is there only then. Its own time, and that of all in it, begins with it.
    float from = 0, until = 1e9f;

    std::vector<SceneTrack> tracks;
    std::vector<std::string> pictures; // that a Shows track names
};

struct SceneSound {
    float time;
    std::string file;
};

struct SceneSequence {
    // A sequence that stays keeps its last picture, in which only what repeats by itself goes on.
    enum End : uint8_t { Ends, Loops, Stays };

    std::string name;
    float length = 0;
    End end = Ends;
    std::vector<ScenePart> parts;
    std::vector<SceneSound> sounds;
};

// Its first sequence is the file's own. What can't be read is left out and told with its line.
std::vector<SceneSequence> readSceneScript(std::string_view text, std::vector<std::string> &faults);
