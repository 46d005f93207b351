/*
 * Lists the package's scene files and plays the sequences of the chosen one in an endless round.
 * choose() reads the names of the sequences and calls next(), which shows one and, when it ends,
 * waits a moment and calls itself again. The button for the next sequence enters the same round
 * early. sceneRoomWith() starts with a given scene, while sceneRoom() waits for a choice.
 */
#include "engine/SceneFile.h"
#include "lab/Board.h"
#include "lab/NameList.h"
#include "lab/Showcase.h"

namespace {

constexpr Vec2 Stage{540, 225};
constexpr float Pause = 0.5f; // between one sequence's end and the next one

// Plays a scene's sequences one after another, for as long as one looks.
class SceneRoom : public RoomPage {
public:
    explicit SceneRoom(std::string_view scene)
        : RoomPage("動畫")
        , mFile(scene) {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        const Ptr<TableView> list = nameList(packageFiles("ccbi", ".ccbi"), {230, 330},
                                             [this](const std::string &file) { choose(file); });
        list->position = {45, 65};
        add(list);

        const Ptr<Sprite> ground = picture("lab/stage_day.webp", Stage);
        button("sea", "下一段", {390, 34}, [this] { next(); });
        // The plain pointer is good only as long as the ground stays in this room along with the
        // button.
        button("sea", "日夜", {690, 34}, [ground = ground.get()] {
            const bool day = ground->picture() == "lab/stage_day.webp";
            ground->setPicture(day ? "lab/stage_night.webp" : "lab/stage_day.webp");
        });
        mCaption = write("", {540, 34}, {.size = 16, .color = Ink});
        // The caption has to exist by now, because choose() goes on to next(), which writes into
        // it.
        if (!mFile.empty())
            choose(mFile);
        return true;
    }

    void choose(const std::string &file) {
        // init() passes mFile itself, which is fine, since a string may be assigned to itself.
        mFile = file;
        mSequences = sceneSequences(file);
        mNext = 0;
        next();
    }

    void next() {
        if (mPlaying)
            mPlaying->removeFromParent();
        mPlaying = nullptr;
        // A file without sequences leaves the stage empty, and the remainder below is never taken
        // by zero.
        if (mSequences.empty())
            return;
        const std::string &sequence = mSequences[mNext];
        // With three sequences the order is 0, 1, 2, 0; a single one repeats.
        mNext = (mNext + 1) % mSequences.size();
        mCaption->setText(sequence);
        mPlaying =
            playScene(*this, mFile, sequence, Stage,
                      {.z = 5, .onEnd = [this] { after("next", Pause, [this] { next(); }); }, .stays = true});
    }

    std::string mFile;
    std::vector<std::string> mSequences;
    size_t mNext = 0;
    NodePtr mPlaying;
    Ptr<Label> mCaption;
};

} // namespace

NodePtr sceneRoom() {
    return sceneRoomWith("");
}

NodePtr sceneRoomWith(std::string_view scene) {
    return create<SceneRoom>(scene);
}
