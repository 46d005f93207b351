#pragma once

#include "engine/Geometry.h"

#include <functional>
#include <string>
#include <vector>

// Plain pages that the phone lays over the game: web pages, adverts, the store.

struct PageButton {
    std::string text;
    std::function<void()> chosen; // the page has closed by then
};

struct Page {
    std::string key; // one page of each is open at a time
    Rect place{0, 0, 800, 480};
    std::string title; // without one there is no bar for it
    std::string text;  // or where to get it: an address
    std::vector<PageButton> buttons;
    bool isPoster = false; // a few words, large and in the middle
    bool onGame = false;   // no paper: the words stand on what the game shows there
};

// Any thread may call these; they take effect with the next step.
void openPage(Page page);
void closePage(const std::string &key);
bool isPageOpen(const std::string &key);
