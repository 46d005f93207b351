#pragma once

// The few seconds in which the first find of a new picture is due.
struct PictureCountdown {
    int seconds = 0; // 0: this game has none
    bool runs = false;

    // What is shown, and how often it has changed: whoever shows it follows that.
    int digit = 0, told = 0;

    void begin(int seconds);  // for a new picture
    void restart();           // for the same one
    bool run(float interval); // one step; true: too late

private:
    float mLeft = 0;
    bool mGraceUsed = false;
};

// What a stage says, if it does, and what a ship adds.
int countdownSeconds(int stage, int ship, int usual);
