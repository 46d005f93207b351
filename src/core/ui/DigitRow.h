#pragma once

#include "engine/Label.h"

// How a number is written in pictures. Its position is where the first digit's top left corner stands; for
// Right, the last digit's; for Centre, the middle of the whole.
struct DigitStyle {
    const char *digits = "numimg/num_main_money%d.webp";
    float pitch = 12;
    float width = 0; // of a digit, for the middle of the whole; 0: its picture's
    Align align = Align::Left;

    const char *comma = nullptr; // between thousands
    float commaPitch = 6;        // how far it moves the next digit on
    Vec2 commaAt{10, 0};         // its corner, from that of the digit before it
    const char *before = nullptr;
    const char *after = nullptr; // a sign or a unit
    float signPitch = 0;         // 0: the picture's width
    float signDrop = 0;          // how much lower it stands than the digits

    int most = 0;               // above it stands `more` instead; 0: no limit
    const char *more = nullptr; // such as "99+"
};

// A number made of pictures, which grows with it.
class DigitRow : public Node {
public:
    explicit DigitRow(const DigitStyle &style, int64_t number = 0);

    void setNumber(int64_t number); // the same again costs nothing
    int64_t number() const { return mNumber; }

    // Runs there instead of jumping: never past it, and at once when `seconds` is 0.
    void countTo(int64_t number, float seconds);

private:
    void lay();

    DigitStyle mStyle;
    int64_t mNumber;
};

// Writes one upon something that it moves with, such as a price on its button.
Ptr<DigitRow> writeNumber(Node &on, int64_t number, Vec2 at, const DigitStyle &style = {}, int z = 0);
