/*
 * Shows a popup while missing picture packs are being fetched and closes it once the download
 * manager reports success. The popup opens only if packs are missing. It starts the manager in
 * opened(), and the manager calls back through the delegate methods to move the bar, close the
 * popup or handle an error. A storage error leads to quitting the game, and other errors offer a
 * new attempt.
 */
#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/ui/NetReconnect.h"
#include "core/ui/Popup.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Map.h"
#include "core/words/Start.h"
#include "engine/ProgressBar.h"
#include "map/MapPopups.h"
#include "net/ContentPacks.h"

#include <algorithm>
#include <vector>

namespace {

constexpr int ThemesShown = 3;

const Picture pictures[] = {
    {"popup/pop_small_3.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"sprite/%s/newdown_guage_bg.webp", {212, 117}, -900},
    {"sprite/%s/newdown_text.webp", {270, 321}, -700},
};

// The first themes of the stages that come next.
std::vector<int> themesAhead() {
    const ClsPublic &game = ClsPublic::get();
    std::vector<int> themes;
    for (int i = 0; i < StagesInSection && themes.size() < ThemesShown; ++i) {
        // The theme is the hundreds part of Img_set_id: 1203 gives 12, while 0 to 99 give 0 and
        // are skipped. Repeated themes are skipped too, so the list may hold fewer than three or
        // none.
        const int theme = game.mMap->mStageRecords[game.mReachedStage + i].Img_set_id / 100;
        if (theme > 0 && std::ranges::find(themes, theme) == themes.end())
            themes.push_back(theme);
    }
    return themes;
}

// New pages have opened, and their pictures are on the way. It closes by itself.
class DownLoadLayer : public Popup, DownLoadManagerDelegateProtocol {
public:
    explicit DownLoadLayer(MissingPacks missing)
        : mManager(std::move(missing), *this) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::NewMap);
        addPictures(pictures);
        playScene(board(), "ccbi/congratulation.ccbi", "congratulation", {398, 237}, {.z = -800});
        const std::vector<int> themes = themesAhead();
        // Tiles stand 124 apart without the last gap of 3, centred on x = 400. Three themes take
        // 369 and start at 215.5, one takes 121 and starts at 339.5.
        float x = 400 - (124 * float(themes.size()) - 3) / 2;
        for (const int theme : themes) {
            addPicture({"ipimage/ip_base.webp", {x, 281}, -700});
            addPicture({formatText("ipimage/ip_%02d.webp", theme), {x + 10, 271}, -600});
            x += 124;
        }
        mBar = create<ProgressBar>("popup/newdown_guage.webp");
        mBar->position = {399.5f, 83};
        mBar->percent = 0;
        board().add(mBar, -800);
        return true;
    }
    void opened() override { mManager.update(); } // what that has to say lies over this popup

    void onProgress(int percent) override { mBar->percent = float(percent); }
    void onSuccess() override { close(); }
    void onError(ErrorCode code) override {
        if (code != ErrorStorage)
            return NetReconnect::ask([self = Ptr<DownLoadLayer>(this)] {
                // The answer may come after the popup has gone, so the download is resumed only
                // while the layer still runs.
                if (self->isRunning())
                    self->mManager.update();
            });
        // Without its pictures the game can't go on.
        const auto sayGoodbye = [] {
            const auto quit = [] { post(Code::Quit); };
            showMessage(localized("GAME_END_MSG"), {}, quit);
        };
        showMessage(localized("DOWNLOAD_SHORTAGE_ERR_MSG"), {}, sayGoodbye);
    }

    DownLoadManager mManager;
    Ptr<ProgressBar> mBar;
};

} // namespace

void loadDownLayer(MenuScene &) {
    MissingPacks missing = missingStagePacks();
    if (!missing.empty())
        showPopup(create<DownLoadLayer>(std::move(missing)));
}
