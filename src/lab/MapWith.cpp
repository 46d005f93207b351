/*
 * Makes a map scene that hands itself to a callback on entering, after the base class has done its
 * own part.
 */
#include "lab/MapWith.h"

namespace {

class MapWithPopup : public MenuScene {
public:
    explicit MapWithPopup(std::function<void(MenuScene &)> popup)
        : mPopup(std::move(popup)) {}

private:
    void entered() override {
        MenuScene::entered();
        mPopup(*this);
    }

    std::function<void(MenuScene &)> mPopup;
};

} // namespace

NodePtr mapWith(std::function<void(MenuScene &)> popup) {
    return create<MapWithPopup>(std::move(popup));
}
