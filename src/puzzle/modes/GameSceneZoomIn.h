#pragma once

#include "puzzle/PuzzleScene.h"

#include <future>
#include <map>

class Telescope;

// A telescope shows a small part of the picture: where is it? There is little time to look.
class GameSceneZoomIn : public PuzzleScene {
public:
    explicit GameSceneZoomIn(int stage);
    ~GameSceneZoomIn() override;

    std::vector<std::vector<Vec2>> hints() const override;
    Waters waters() const override { return {133, 400}; }

private:
    TableImage loadImages() override;
    Ptr<Node> loadImage(const std::string &picture) override;
    void checkPiece(Vec2 point) override;
    void tick(float seconds) override;
    void finAnimation_correctMark() override;
    void finAnimation_ChanceCount() override;
    void reveal(const std::function<void()> &done) override;
    void slideIn(const Ptr<Node> &old, const Ptr<Node> &next, std::function<void()> done) override;
    bool hasCover() const override { return false; }
    void playLesson(int number) override;
    void lookAhead(const std::string &picture);

    Ptr<Telescope> mTelescope;
    Ptr<Node> mPicture; // all beside it
    Rect mDetail;       // on the screen

    std::map<std::string, std::vector<Vec2>> mShown; // by picture: the corners of what this game has shown

    struct View {
        Vec2 corner; // in the picture
        Image detail;
    };
    std::string mNextFile;
    std::future<View> mNextView;
};
