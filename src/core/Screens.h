#pragma once

#include "engine/Log.h"

#include <functional>

// A way to a screen. Who takes it knows nothing of the screen's class; src/boot/Screens.cpp joins the two:
// `toTitle = [] { director().replaceScene(TitleScene::scene()); };`
template <class... Arguments>
class Way {
public:
    explicit Way(const char *name)
        : mName(name) {}
    Way &operator=(std::function<void(Arguments...)> go) {
        mGo = std::move(go);
        return *this;
    }
    void operator()(Arguments... arguments) const {
        if (mGo)
            mGo(arguments...);
        else
            logNote("there is no way to %s yet", mName);
    }

private:
    const char *mName;
    std::function<void(Arguments...)> mGo;
};

// Every place that the game can go to.
inline Way<> toTitle("the title");
inline Way<> toLogin("the login");
inline Way<> toMap("the map");

// From a game that the server knows of: ClsGameRecord tells how it went
inline Way<> toResult("the result of a game");
inline Way<> toWeekResult("the result of a weekly game");
inline Way<> toRoulette("the wheel of a hidden stage");

// Over whatever is shown
inline Way<> showShop("the shop"); // on the tab ClsPublic::mShopTab
