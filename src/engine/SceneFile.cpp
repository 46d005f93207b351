/*
 * Plays animated scenes that are read from script files. reelOf turns a file into films, one for
 * each sequence; an Art builds nodes for the parts of one film and can pose them for a given
 * moment. A Playing, started on the Scene node, moves the clock on, plays the sounds that fall
 * due, poses the Art and handles the end. Films are shared between scenes of the same file, and
 * the first Art of a film measures how far it reaches. That reach later decides whether posing and
 * drawing are worth the work.
 */
#include "engine/SceneFile.h"

#include "engine/Activity.h"
#include "engine/Clip.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/ProgressBar.h"
#include "engine/SceneScript.h"
#include "engine/Sound.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <unordered_map>

namespace {

// Parts outside the screen by less than this are kept up to date: a list may bring them in before the next
// step.
constexpr float Near = 100;

// Round white letters.
constexpr Color Ink{99, 31, 28};

// How many moments of a sequence are looked at to learn how far it reaches, and what may lie between them.
constexpr int Glances = 24;
constexpr float Between = 8;

// ---- files, each read once

struct Film {
    SceneSequence script;
    Rect reach; // all that it covers while it plays; empty until it has played
};

struct Reel {
    std::string file;
    std::vector<Film> films;
    bool complained = false;
};

// The map holds pointers, so a Reel stays where it is when the map grows. Its films are filled in
// only while there are none, so a Film that an Art refers to is not moved by a later call. A file
// that gave no films is read again at the next call.
Reel &reelOf(std::string_view file) {
    // Kept for ever: the map shows the same few files two hundred times.
    static std::unordered_map<std::string, std::unique_ptr<Reel>> reels;
    std::unique_ptr<Reel> &reel = reels[std::string(file)];
    if (!reel)
        reel = std::make_unique<Reel>(Reel{std::string(file), {}});
    if (!reel->films.empty())
        return *reel;
    // What was missing may have come with a pack since.
    std::vector<std::string> faults;
    for (SceneSequence &script : readSceneScript(files::read(file).value_or(""), faults))
        reel->films.push_back({std::move(script), {}});
    for (const std::string &fault : faults)
        logError("Scene %s, %s", reel->file.c_str(), fault.c_str());
    return *reel;
}

// An empty name takes the first sequence of the file. Null when nothing fits; the log then hears
// of it once per file, so a second wrong name in the same file is not reported.
Film *filmNamed(Reel &reel, std::string_view sequence) {
    const auto found = std::find_if(reel.films.begin(), reel.films.end(), [sequence](const Film &film) {
        return sequence.empty() || film.script.name == sequence;
    });
    if (found != reel.films.end())
        return &*found;
    if (!std::exchange(reel.complained, true)) {
        if (reel.films.empty())
            logError("There is no scene %s", reel.file.c_str());
        else
            logError("Scene %s has no sequence \"%s\"", reel.file.c_str(), std::string(sequence).c_str());
    }
    return nullptr;
}

// ---- the parts on the screen

// How long a part has been going on: in this round of its sequence, and altogether.
struct Moment {
    float now, since;
};

// All parts of one sequence. They stand in a node of their own: what the game puts into the scene beside
// them, such as a number on a buoy, is its own.
class Art : public Node {
public:
    explicit Art(Film &film)
        : mFilm(film) {}

    void pose(Moment moment);
    bool isNear() const;
    bool isRestless() const; // something goes on in it even when its sequence is over
    void drawTree(Renderer &renderer, const Affine &parent, float above) override;
    const SceneSequence &script() const { return mFilm.script; }
    const Rect &reach() const { return mFilm.reach; }

private:
    bool init() override;
    void measure();

    Film &mFilm;
    // Both vectors run in step with the script's parts: index i is the same part in all three.
    std::vector<NodePtr> mParts;
    std::vector<Moment> mMoments;
};

NodePtr nodeFor(const ScenePart &part) {
    if (part.kind == ScenePart::Group)
        return create<Node>();
    if (part.kind == ScenePart::Window)
        return create<Clip>(part.size);
    if (part.kind == ScenePart::Words)
        return create<Label>(
            part.what, TextStyle{.size = part.size.height, .color = {}, .outline = 2, .outlineColor = Ink});

    Ptr<Sprite> sprite;
    if (part.kind == ScenePart::Picture) {
        sprite = create<Sprite>(part.what);
    } else {
        const Ptr<ProgressBar> bar = create<ProgressBar>(
            part.what, part.kind == ScenePart::Arc ? ProgressBar::Radial : ProgressBar::Straight);
        if (part.both)
            bar->midpoint = {0.5f, 0.5f};
        sprite = bar;
    }
    // Without a size in the script the sprite keeps the one it has by itself.
    if (part.size != Size{})
        sprite->size = part.size;
    sprite->flipX = part.flip;
    sprite->blend = part.light ? Blend::Add : Blend::Normal;
    return sprite;
}

// Carries one value of a track over to the node. Kinds without a branch of their own fill a
// progress bar, where 0.25 becomes 25 percent; on other nodes they do nothing.
void show(Node &node, const ScenePart &part, SceneTrack::Kind kind, const float (&value)[3]) {
    switch (kind) {
    case SceneTrack::Place:
        node.position = {value[0], value[1]};
        return;
    case SceneTrack::Scale:
        node.scale = {value[0], value[1]};
        return;
    case SceneTrack::Turn:
        node.rotation = value[0];
        return;
    case SceneTrack::Fade:
        node.opacity = std::clamp(value[0], 0.0f, 1.0f);
        return;
    default:
        break;
    }
    // Clamped first, as turning a float outside the range of uint8_t into one is undefined.
    const auto byte = [](float share) { return uint8_t(std::clamp(share, 0.0f, 255.0f)); };
    if (auto *label = dynamic_cast<Label *>(&node); label && kind == SceneTrack::Tint)
        label->setColor({byte(value[0]), byte(value[1]), byte(value[2])});
    auto *sprite = dynamic_cast<Sprite *>(&node);
    if (!sprite)
        return;
    if (kind == SceneTrack::Tint)
        sprite->color = {byte(value[0]), byte(value[1]), byte(value[2])};
    else if (kind == SceneTrack::Shows) {
        // The fraction is cut off, so 2.9 shows picture 2; the value must lie within the part's
        // list of pictures.
        if (const std::string &picture = part.pictures[size_t(value[0])]; sprite->picture() != picture)
            sprite->setPicture(picture);
        // Set again after the change of picture, so that the size from the script holds whatever
        // setPicture did to it.
        if (part.size != Size{})
            sprite->size = part.size;
    } else if (auto *bar = dynamic_cast<ProgressBar *>(sprite))
        bar->percent = value[0] * 100;
}

// A part must stand behind its parent in the script, since the parent's node is looked up among
// those already made. A negative parent means the Art itself.
bool Art::init() {
    for (const ScenePart &part : script().parts) {
        const NodePtr node = nodeFor(part);
        node->anchor = part.anchor;
        Node &parent = part.parent < 0 ? *this : *mParts[size_t(part.parent)];
        parent.add(node, part.under ? -1 : 0);
        mParts.push_back(node);
    }
    mMoments.resize(mParts.size());
    // Only the first Art of a film has to measure; the result is kept in the film.
    if (mFilm.reach == Rect{})
        measure();
    // Measuring leaves the parts as they are at the last glance, so they are put back to the
    // start.
    pose({0, 0});
    return true;
}

// Each part counts time from its own beginning, on the clock of its parent. At moment 5, a group
// from 2 is at 3, and a part in it from 1 is at 2. Parents come first, so their moments are
// already up to date.
void Art::pose(Moment moment) {
    const std::vector<ScenePart> &parts = script().parts;
    for (size_t i = 0; i < parts.size(); ++i) {
        const ScenePart &part = parts[i];
        const Moment above = part.parent < 0 ? moment : mMoments[size_t(part.parent)];
        const Moment own = mMoments[i] = {above.now - part.from, above.since - part.from};
        Node &node = *mParts[i];
        // Both from and until are measured on the parent's clock: a part from 1 until 3 shows from
        // 1 up to, but not at, 3. Its own moment is stored above even when hidden, as its children
        // count from it.
        node.visible = own.now >= 0 && above.now < part.until;
        if (!node.visible)
            continue;
        for (const SceneTrack &track : part.tracks) {
            float value[3];
            // A repeating track follows the time altogether, so it neither jumps when the sequence
            // starts a new round nor stops when it is over. With a sequence of 3 and a track of 2,
            // at 4 altogether the sequence is at 1 but the track at 0.
            track.at(track.every > 0 ? std::fmod(own.since, track.every) : own.now, value);
            show(node, part, track.kind, value);
        }
    }
}

// The upright box round an area, wherever it lands.
Rect boxRound(const Rect &area, const Affine &place) {
    // All four corners are needed, since a turn can make any of them the outermost.
    Vec2 least{INFINITY, INFINITY}, most{-INFINITY, -INFINITY};
    for (const float x : {area.x, area.x + area.width})
        for (const float y : {area.y, area.y + area.height}) {
            const Vec2 corner = place.apply({x, y});
            least = {std::min(least.x, corner.x), std::min(least.y, corner.y)};
            most = {std::max(most.x, corner.x), std::max(most.y, corner.y)};
        }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

// The smallest box that holds both. An empty one still counts as a point, so a reach that starts
// out empty takes in the origin of the Art.
Rect both(const Rect &a, const Rect &b) {
    const float left = std::min(a.x, b.x), bottom = std::min(a.y, b.y);
    return {left, bottom, std::max(a.x + a.width, b.x + b.width) - left,
            std::max(a.y + a.height, b.y + b.height) - bottom};
}

// Widens `reach` by all that a branch shows now.
void cover(const Node &node, const Affine &parent, Rect &reach) {
    if (!node.visible || node.opacity <= 0)
        return;
    const Affine place = parent * node.toParent();
    if (node.size != Size{})
        reach = both(reach, boxRound({0, 0, node.size.width, node.size.height}, place));
    // What a Clip holds cannot show beyond the Clip's own box, which has been counted already.
    if (!dynamic_cast<const Clip *>(&node))
        for (const NodePtr &child : node.children())
            cover(*child, place, reach);
}

// Poses the film at 25 evenly spaced moments, both ends included, and gathers what shows. A
// repeating track longer than the sequence stretches the span: with a length of 2 and a track of 6
// the glances lie 0.25 apart, and after 2 only the repeating tracks move on.
void Art::measure() {
    Rect &reach = mFilm.reach;
    float longest = script().length;
    for (const ScenePart &part : script().parts)
        for (const SceneTrack &track : part.tracks)
            longest = std::max(longest, track.every);
    for (int i = 0; i <= Glances; ++i) {
        const float since = longest * float(i) / Glances;
        pose({std::min(since, script().length), since});
        cover(*this, {}, reach);
    }
    // The margin also keeps the reach from being empty when nothing showed, so the next Art of
    // this film does not measure again.
    reach = {reach.x - Between, reach.y - Between, reach.width + 2 * Between, reach.height + 2 * Between};
}

// Asks about the reach of the whole sequence, not the present pose, so parts that were left
// unposed for a while cannot spoil the answer.
bool Art::isNear() const {
    const Rect screen{-Near, -Near, ScreenSize.width + 2 * Near, ScreenSize.height + 2 * Near};
    return boxRound(reach(), toWorld()).touches(screen);
}

bool Art::isRestless() const {
    return std::any_of(script().parts.begin(), script().parts.end(), [](const ScenePart &part) {
        return std::any_of(part.tracks.begin(), part.tracks.end(),
                           [](const SceneTrack &track) { return track.every > 0; });
    });
}

void Art::drawTree(Renderer &renderer, const Affine &parent, float above) {
    // The box starts at 0, 0 for the renderer, so the corner of the reach goes into the transform.
    // The Art gets no place of its own here; the Scene carries the position, which is why the
    // parent's transform will do.
    if (renderer.sees({reach().width, reach().height}, parent * Affine{1, 0, 0, 1, reach().x, reach().y}))
        Node::drawTree(renderer, parent, above);
}

// ---- playing

class Scene : public Node {
public:
    Scene(Reel &reel, bool stays)
        : mReel(reel)
        , mStays(stays) {}

    void play(std::string_view sequence, std::function<void()> onEnd);
    Rect reach() const { return mArt ? mArt->reach() : Rect{}; }

private:
    Reel &mReel;
    const bool mStays;
    Ptr<Art> mArt; // none when there is no such sequence
};

// The sequence that runs now.
class Playing : public Activity {
public:
    Playing(Art *art, bool stays, std::function<void()> onEnd)
        : Activity(Animation, {}, 0)
        , mArt(art)
        , mStays(stays)
        , mOnEnd(std::move(onEnd))
        , mBegan(director().steps()) {}

    bool step(Node &scene, float seconds) override;
    // A loop does not end by itself. Once over, this is false even if the activity goes on for the
    // sake of repeating tracks.
    bool ends() const override { return !mArt || (!mOver && mArt->script().end != SceneSequence::Loops); }

private:
    bool advance(float seconds);
    void playSounds(double from, double to);

    const Ptr<Art> mArt;
    const bool mStays;
    std::function<void()> mOnEnd;
    const uint64_t mBegan;
    double mSince = 0;
    bool mOver = false;
};

// Takes in `from` but not `to`, so a sound on the border between two steps is heard once.
void Playing::playSounds(double from, double to) {
    for (const SceneSound &sound : mArt->script().sounds)
        if (sound.time >= from && sound.time < to)
            playSound(sound.file);
}

// True asks for further steps. Without an Art the end comes at once, so the callback is still
// called when the sequence does not exist. After the end, advance returns false, and the lines
// below are not reached again.
bool Playing::step(Node &scene, float seconds) {
    // Ends never come in the frame in which the scene was asked for.
    if (director().steps() == mBegan)
        return true;
    if (mArt && !advance(seconds))
        return true;
    mOver = true;

    // Whoever hears of the end may already show the next scene under the same tag.
    const bool stays = mStays || (mArt && mArt->script().end == SceneSequence::Stays);
    if (!stays)
        scene.removeFromParent();
    if (const auto onEnd = std::exchange(mOnEnd, nullptr))
        onEnd();
    // A scene that stays needs further steps only if repeating tracks go on in it.
    return stays && mArt && mArt->isRestless();
}

// True in the step in which the sequence ends.
bool Playing::advance(float seconds) {
    const SceneSequence &script = mArt->script();
    const double length = script.length, before = mSince;
    mSince += seconds;

    // A loop without length has no rounds to divide by and is treated below like a sequence that
    // ends.
    if (script.end == SceneSequence::Loops && length > 0) {
        const double round = std::floor(mSince / length) * length;
        if (before < round) {
            // The step crosses into a new round, so the rest of the old one comes first. With a
            // length of 2, going from 1.9 to 2.1 plays what lies from 1.9 to 2, then from 0 to
            // 0.1.
            playSounds(before - round + length, length);
            playSounds(0, mSince - round);
        } else
            playSounds(before - round, mSince - round);
        // Far off the screen only the posing is saved; clock and sounds go on.
        if (mArt->isNear())
            mArt->pose({float(mSince - round), float(mSince)});
        return false;
    }

    // With a length of 1 and steps of 0.3 it ends at 0.9, as 0.9 is more than 0.85, and not at
    // 1.2.
    const bool ends = !mOver && mSince > length - seconds / 2; // the step that comes nearest
    // The last step reaches past the end, so that sounds between this moment and the end, or right
    // on it, are not lost.
    if (!mOver)
        playSounds(before, ends ? length + seconds : mSince);
    // The last pose is set even far off the screen, since there may be no further step to make up
    // for it.
    if (ends || mArt->isNear())
        mArt->pose({float(std::min(mSince, length)), float(mSince)});
    return ends;
}

// Running animations of this node are marked as ended and their callbacks are not called from
// here. A Playing is started even without a film, so that onEnd still gets its turn.
void Scene::play(std::string_view sequence, std::function<void()> onEnd) {
    for (const auto &activity : activities())
        activity->ended |= activity->kind == Activity::Animation;
    if (mArt)
        mArt->removeFromParent();
    Film *const film = filmNamed(mReel, sequence);
    mArt = film ? create<Art>(*film) : Ptr<Art>();
    add(mArt);
    start(std::make_shared<Playing>(mArt.get(), mStays, std::move(onEnd)));
}

} // namespace

// Unless the options or the script let it stay, the scene takes itself off its parent when the
// sequence ends.
NodePtr playScene(Node &parent, std::string_view file, std::string_view sequence, Vec2 position,
                  SceneOptions options) {
    const Ptr<Scene> scene = create<Scene>(reelOf(file), options.stays);
    scene->position = position;
    parent.add(scene, options.z, options.tag);
    scene->play(sequence, std::move(options.onEnd));
    return scene;
}

// Takes only nodes that came from playScene. For others it just logs, and onEnd is dropped without
// a call.
void replay(Node &scene, std::string_view sequence, std::function<void()> onEnd) {
    if (auto *played = dynamic_cast<Scene *>(&scene))
        played->play(sequence, std::move(onEnd));
    else
        logError("What should play \"%s\" is no scene", std::string(sequence).c_str());
}

void loadSceneAhead(std::string_view file) {
    for (const Film &film : reelOf(file).films)
        for (const ScenePart &part : film.script.parts) {
            // For the other kinds `what` names no picture; for Words it is the text of the label.
            if (part.kind == ScenePart::Picture || part.kind == ScenePart::Arc || part.kind == ScenePart::Bar)
                loadAhead({part.what});
            loadAhead(part.pictures);
        }
}

// In the order of the file; the first is the one that an empty name plays.
std::vector<std::string> sceneSequences(std::string_view file) {
    std::vector<std::string> names;
    for (const Film &film : reelOf(file).films)
        names.push_back(film.script.name);
    return names;
}

// In the scene's own coordinates, without its position. Empty for other nodes and when the
// sequence was not found.
Rect sceneReach(const Node &scene) {
    const auto *played = dynamic_cast<const Scene *>(&scene);
    return played ? played->reach() : Rect{};
}
