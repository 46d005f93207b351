#pragma once

#include "engine/Log.h"

#include <functional>
#include <utility>

// A way to a screen. Who takes it knows nothing of the screen's class; src/boot/Screens.cpp joins the two:
// `toTitle = [] { director().replaceScene(create<TitleScene>()); };`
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
            mGo(std::forward<Arguments>(arguments)...);
        else
            logNote("there is no way to %s yet", mName);
    }

private:
    const char *mName;
    std::function<void(Arguments...)> mGo;
};
