// The animated scenes of assets/scenes: templates, and a line or a few for each scene. README.md in assets/
// tells how they are written.
#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace painter {

// A line of a scene with those that are indented under it.
struct SceneLine {
    std::string text;
    std::string where; // file and line
    std::vector<SceneLine> inner;
};

class SceneBook {
public:
    // Adds the templates and scenes of one file. What can't be read is in `faults`.
    void add(std::string_view text, const std::string &file);

    // Each scene's file with all templates filled in, as the game reads it. To be asked once all is added.
    std::map<std::string, std::string> written();

    std::set<std::string, std::less<>> pictures; // that scenes may show; empty: any
    std::vector<std::string> faults;

private:
    void addBlock(const SceneLine &block);
    std::string write(const SceneLine &scene);

    std::map<std::string, SceneLine, std::less<>> templates; // by their name, as they were written
    std::map<std::string, SceneLine, std::less<>> scenes;    // by their file
};

} // namespace painter
