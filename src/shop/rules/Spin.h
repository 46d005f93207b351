#pragma once

// A turn of the wheels, step by step. It slows down evenly, and where it will rest is known before it begins.
// Single and double precision are mixed on purpose: reckoned otherwise it rests elsewhere.
struct Spin {
    int speed = 15, duration = 4000;
    float angle = 0; // of the wheel, in degrees, clockwise
    int elapsed = 0;

    bool step();      // false: it rests
    int slot() const; // under the pointer: one of eight
    int restsOn() const;
};

constexpr int WheelSlots = 8;

// Begins where it has to for that slot, and never quite the same.
Spin spinTo(int slot);

// Begins upright, with one of thirty turns; with one of those that rest on that slot, if there is one to be
// reached.
Spin spinByChance(int slot = -1);
