#pragma once

#include "puzzle/GamePublic.h"
#include "puzzle/rules/Difficulty.h"
#include "puzzle/rules/ObstacleTimer.h"
#include "puzzle/rules/PictureSets.h"
#include "puzzle/rules/Tutorials.h"

class GameTutorial;
enum class Effect;
class ObstaclePlay;
class ScratchCover;

// Leads through a game from its first picture to its result: what is told and offered before it, ready and
// go, the clock, taps, items and obstacles, a change of pictures, pause, time over and continues, the report.
//
// A mode says only what is its own. It has to deal a picture and to know what a tap on it means; all else has
// a default.
class PuzzleScene : public GamePublic {
public:
    PuzzleScene(int gameType, int stage);
    ~PuzzleScene() override;

    // Chosen before the game: up to three items.
    void setGamePassiveItem(const Slots<int, 3> &items) { mPassiveItems = items; }

    // All that a hint may point at now: each is one place, or the same one on both pictures.
    virtual std::vector<std::vector<Vec2>> hints() const = 0;
    std::vector<Vec2> hintPoints() const; // the first of them; nothing: all is found
    std::vector<Vec2> hotSpots() const override;

protected:
    bool init() override;

    // ---- what a mode says

    // The next picture with all that lies on it, as it comes into play; its points are the screen's. Sets
    // values.mPictureTotal. Nothing: there is no such picture.
    virtual Ptr<Node> loadImage(const std::string &picture) = 0;

    // A tap on the pictures: calls `found`, `foundKey` or `missed`, or nothing.
    virtual void checkPiece(Vec2 point) = 0;

    // Nothing more is asked for on this picture, and the next one is on its way: no tap is a mistake.
    virtual bool checkPieceFlag() const { return values.mPictureFound == values.mPictureTotal; }

    // A find has been shown and the game goes on: time for the next picture?
    virtual void finAnimation_correctMark() {}

    // What marks of finds and misses lie on, and move with.
    virtual Node &marks() const { return field(); }

    // Before the first picture: which ones there are.
    virtual TableImage loadImages();

    virtual const char *music() const;

    // The files that a picture will need, to have them ready.
    virtual std::vector<std::string> filesOf(const std::string &picture) const;
    virtual void loadNextAhead();

    // Every step while time runs or is frozen, for clocks of its own. Where pictures have a countdown, one
    // that nothing is found in costs half a miss and makes room for the next.
    virtual void tick(float seconds);

    // A finger that moved. Taken from the beginning by saying yes to `swipeBegan`.
    virtual bool swipeBegan(const Touch &) { return false; }
    virtual void swiped(const Touch &) {}

    // Items beside the hint and the ice.
    virtual void skipPicture() { changePicture(); }
    virtual void autoFind() {}
    virtual void slowDown() {}
    virtual void nothingToHint() {}                  // all of this picture is found
    virtual bool hintsAtEnd() const { return true; } // when time is over: it was so close!

    virtual void finAnimation_ChanceCount(); // a continue: time runs again

    // How the first picture is uncovered after "go", and how a new one takes the place of the old one. Both
    // call `done` when it can be played.
    virtual void reveal(const std::function<void()> &done) { done(); }
    virtual void slideIn(const Ptr<Node> &old, const Ptr<Node> &next, std::function<void()> done);

    // The pictures are hidden until they are rubbed free.
    virtual bool hasCover() const { return isScratchStage(); }

    // The tutorial to begin with, by its number; -1 none. What it lets the player find is where a hint
    // points.
    virtual int tutorialType() const;
    virtual std::vector<Vec2> keyPoints() { return {}; } // on this picture

    // A step that only the mode can show or let the player do, the how many-th of its kind, from 0. It says
    // `taught` when that is done.
    virtual void playLesson(int /*number*/) { taught(); }

    // ---- what it calls

    // Books a find and shows it, at once, where the finger was; `others` are marked in silence.
    void found(Vec2 touched, const std::vector<Vec2> &others = {}, int points = 0);
    void foundKey(Vec2 touched);
    void missed(Vec2 touched, const std::vector<Vec2> &others = {});

    // The same beside the pictures, where the mode shows it in its own way.
    void countFind(Encoded &counter, int points = 0); // one of values.mCounts
    bool mistake(Vec2 at);                            // costs time; false: a shield took it
    bool takeShield();                                // if there is one, for a mistake
    void loseTime(int seconds);                       // a negative number

    void startTutorial(int type, std::function<void()> learnt = {}); // a running game goes on afterwards
    bool isTeaching() const { return bool(mTutorial); }
    bool isTeaching(int step) const; // that very TutorialScript::Step
    void taught(); // a step that the mode has led through: a tile has turned, NEXT was answered

    void raiseDifficulty(); // a picture is done: the next one may be harder
    void changePicture();   // to the next one; play goes on when it is there
    virtual void showHint();

    void timeStart();
    void timeStop();
    void clearObstacle();
    void checkMissionClear() override;

    Difficulty mDifficulty;
    int mCurPicture = 0;
    TutorialImage mTutorialImage; // while the first picture is dealt
    const std::string &picture(int number) const { return mImageTable.picture(number); }
    virtual bool isPlaying() const; // taps count and time runs
    bool isScratchStage() const;

private:
    friend class GameTutorial;

    // PuzzleSceneStart.cpp: from the first picture to "go"
    void loadPuzzleResource();
    void useCompassCard();
    bool dealPicture();
    void begin();
    void endTutorial(int type);
    void offerBeforeGame();
    void startMission();
    void runAnimation_readyGo();
    void finAnimation_readyGo();

    // PuzzleScene.cpp: what happens while it is played
    void timeFunc();
    void makeRoom(const std::string &played);
    void loadObstacles();
    void cumber_timeFunc();
    void cumber_create();
    void endHint();
    NodePtr mark(Effect effect, Vec2 at, std::function<void()> onEnd = {});
    void finAnimation_correctMarkWithP();
    void finAnimation_FindKey();
    void meetMission();

    // PuzzleSceneTouch.cpp: what the player's hands do
    bool takesHands() const;
    bool touchBegan(const Touch &touch) override;
    void touchMoved(const Touch &touch) override;
    void touchEnded(const Touch &touch) override;
    void tap(Vec2 point);
    void itemPressed(int item) override;
    void bookUse(int item);
    void buyItem(int item);
    void activeItemProcess(int item);

    // PuzzleScenePause.cpp: pause, giving up, other apps
    void menuCallback_PAUSE() override;
    void pause();
    void finAinmation_Pause();
    void runAinmation_Pause(std::function<void()> then);
    void runAinmation_PauseClose();
    void finAinmation_PauseClose();
    bool backPressed() override;
    void giveUp(bool again);
    void gaveUp(int command, bool ok);
    void leaveGivenUp();
    void bookLoss();
    void doNotification(int code) override;
    bool isUndecided() const;
    bool canBeInterrupted() const;
    void menuCallback_AddTime();

    // PuzzleSceneEnd.cpp: won or lost, continues, the report
    void timeOver();
    void finAnimation_ServiceHint();
    void moveSceneSucces();
    void moveSceneFailed();
    void moveSceneTimeOut();
    void advanceMapTutorial();
    int resultCommand() const;
    int lostCommand() const;
    void report(int command);
    void answered(int command, bool ok) override;
    bool hasRuleFor(int command, int result) override;

    // What a finger is busy with, from where it went down.
    enum class Grip { Nothing, Obstacle, Cover, Rubbing, Swipe };

    TableImage mImageTable;
    Slots<int, 3> mPassiveItems;
    Ptr<Node> mBoard, mItemPanel, mShipPanel;
    Ptr<ScratchCover> mScratchCover;
    Ptr<GameTutorial> mTutorial;
    Ptr<ObstaclePlay> mObstacle;
    ObstacleTimer mObstacleTimer;
    Slots<Grip, 10> mGrips; // by finger
    int64_t mPlayedSteps = 0;
    bool mChanging = false, mPaused = false, mGivingUp = false;
};

// The scene of that GameMode, ready to be shown; nothing: there is no such game.
Ptr<PuzzleScene> gameScene(int gameType, int stage, const Slots<int, 3> &passiveItems = {});
