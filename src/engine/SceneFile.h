#pragma once

#include "engine/Node.h"

#include <string>
#include <vector>

struct SceneOptions {
    int tag = 0;
    int z = 0;

    // Comes exactly once, on a later frame, when the sequence ends, also when the file or the sequence is
    // missing; never after the effect was taken off, restarted or lost its parent. Looping ones do not end.
    std::function<void()> onEnd;

    // Stays on its last picture instead of removing itself.
    bool stays = false;
};

// Shows an animated scene (".ccbi"). It removes itself, and only itself, when its sequence ends. An empty
// sequence means the file's own.
NodePtr playScene(Node &parent, std::string_view file, std::string_view sequence, Vec2 position,
                  SceneOptions options = {});

// Reads the file and begins to load its pictures, for what comes suddenly.
void loadSceneAhead(std::string_view file);

// Runs another sequence of a scene that is shown, or the same one again.
void replay(Node &scene, std::string_view sequence, std::function<void()> onEnd = {});

// What a file can play, its own sequence first.
std::vector<std::string> sceneSequences(std::string_view file);

// All that a scene covers while its sequence plays, around its point.
Rect sceneReach(const Node &scene);
