/*
 * Shows simple pages as nodes on the director's overlay, above the game. Opening and closing
 * change the set of open keys at once, under the mutex, and leave the nodes to the main thread
 * through runOnMain(), so isPageOpen() can be ahead of what the screen shows. A page builds its
 * paper, title bar, words and buttons when it is initialised. If its text is an address, the words
 * come later, from the answer to a request, and are stripped of their HTML first.
 */
#include "host/Pages.h"

#include "engine/Clip.h"
#include "engine/Http.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/MainThread.h"
#include "engine/Menu.h"

#include <algorithm>
#include <mutex>
#include <set>

namespace {

constexpr int PageZ = 10000;
constexpr float Margin = 16, HeadHeight = 36, ButtonHeight = 44;
constexpr Color Paper{255, 250, 232}, Ink{99, 31, 28}, Head{70, 110, 150}, ButtonColor{60, 140, 90};

std::mutex mutex;
std::set<std::string> openPages;

// The words of a web page, without its marks.
std::string wordsOf(std::string_view page) {
    // Each mark is decoded once, as the loop steps over it whole: "&amp;lt;" becomes "&lt;" and
    // not "<".
    const struct {
        std::string_view mark, meaning;
    } marks[] = {{"&lt;", "<"}, {"&gt;", ">"}, {"&quot;", "\""}, {"&nbsp;", " "}, {"&amp;", "&"}};
    std::string words;
    for (size_t i = 0; i < page.size();) {
        if (page[i] == '<') {
            const std::string_view rest = page.substr(i);
            size_t end = i;
            // What stands inside these is not for reading, so the search for the closing '>'
            // starts at their end tag. In "<style>a>b</style>x" the next character looked at is x.
            for (const std::string unseen : {"title", "style", "script"})
                if (rest.starts_with("<" + unseen))
                    end = page.find("</" + unseen, i);
            // A tag that is never closed swallows the rest: find() gives npos, the smaller value
            // is the last character, and i ends at page.size().
            i = std::min(page.find('>', std::min(end, page.size())), page.size() - 1) + 1;
            // Only these begin a new line; line breaks in the source itself are dropped below.
            if (rest.starts_with("<br") || rest.starts_with("</p") || rest.starts_with("</h"))
                words += '\n';
            continue;
        }
        const auto found = std::ranges::find_if(
            marks, [&](const auto &one) { return page.substr(i).starts_with(one.mark); });
        if (found != std::end(marks)) {
            words += found->meaning;
            i += found->mark.size();
        } else if (const char c = page[i++]; c != '\n' && c != '\r') {
            words += c;
        }
    }
    return words;
}

Ptr<ColorLayer> colored(Color color, Rect place) {
    const Ptr<ColorLayer> layer = create<ColorLayer>(color);
    layer->position = {place.x, place.y};
    layer->size = {place.width, place.height};
    return layer;
}

class PageNode : public Clip {
public:
    explicit PageNode(Page page)
        : Clip({page.place.width, page.place.height})
        , mPage(std::move(page)) {}

private:
    bool init() override {
        name = "page " + mPage.key;
        anchor = {0, 0};
        position = {mPage.place.x, mPage.place.y};

        const Ptr<ColorLayer> paper = colored(Paper, {0, 0, size.width, size.height});
        paper->alpha = mPage.onGame ? 0 : 1;
        // Set for a page without visible paper too: alpha 0 hides it, but it is still the parent
        // of the words and buttons.
        paper->touchable = paper->swallows = true;
        add(paper);
        const float head = mPage.title.empty() ? 0 : HeadHeight;
        const float foot = mPage.buttons.empty() ? 0 : ButtonHeight + Margin;
        const float width = size.width - 2 * Margin, top = size.height - head;
        if (head > 0) {
            paper->add(colored(Head, {0, top, size.width, head}));
            write(*paper, mPage.title, {Margin, top, width, head}, Paper, VAlign::Centre);
        }
        // Between the buttons and the title bar, with a margin on each side; y counts upwards. On
        // 800 by 480 with title and buttons, foot is 60 and top 444, which gives x 16, y 76, width
        // 768 and height 352.
        mRoom = {Margin, foot + Margin, width, top - foot - 2 * Margin};
        if (mPage.text.starts_with("http"))
            fetch(*paper);
        else
            write(*paper, mPage.text, mRoom, Ink, mPage.isPoster ? VAlign::Centre : VAlign::Top,
                  mPage.onGame || mPage.isPoster ? Align::Centre : Align::Left);
        addButtons(*paper);
        return true;
    }

    // A poster's words may grow to 30 whatever most says. The label's box is the whole place, and
    // align and valign move the words within it.
    void write(Node &paper, const std::string &text, Rect place, Color color, VAlign valign,
               Align align = Align::Left, float most = 21) const {
        const Ptr<Label> label = create<Label>(text, TextStyle{.most = mPage.isPoster ? 30 : most,
                                                               .color = color,
                                                               .box = {place.width, place.height},
                                                               .align = align,
                                                               .valign = valign});
        label->anchor = {0, 0};
        label->position = {place.x, place.y};
        paper.add(label, 1);
    }

    void fetch(Node &paper) {
        // The answer uses this node and its paper through bare pointers, so it may come only while
        // both live. The call is kept in the node for that time.
        mCall = askHttp({.url = mPage.text, .mostBytes = 1 << 20}, [this, &paper](const HttpAnswer &answer) {
            if (answer.status != 200)
                return write(paper, mPage.text + "\n\n這一頁現在打不開。", mRoom, Ink, VAlign::Top);
            std::string_view body = answer.body;
            Rect room = mRoom;
            // Everything up to the first heading's end becomes the heading, larger and in another
            // colour; the 5 is the length of "</h1>".
            if (const size_t end = body.find("</h1>"); end != std::string_view::npos) {
                write(paper, wordsOf(body.substr(0, end)), room, Head, VAlign::Top, Align::Left, 27);
                body.remove_prefix(end + 5);
                // The room is measured from its lower edge, so less height lowers the top and
                // leaves 40 for the heading.
                room.height -= HeadHeight + 4;
            }
            write(paper, wordsOf(body), room, Ink, mPage.isPoster ? VAlign::Centre : VAlign::Top,
                  mPage.isPoster ? Align::Centre : Align::Left);
        });
    }

    void addButtons(Node &paper) {
        const Ptr<Menu> menu = create<Menu>();
        paper.add(menu, 2);
        // Shares the width evenly with a margin around each button. On 800, two get (800 - 16) / 2
        // - 16 = 376 each and start at 16 and 408. The max() keeps a page without buttons from
        // dividing by zero.
        const float width = (size.width - Margin) / float(std::max<size_t>(mPage.buttons.size(), 1)) - Margin;
        float left = Margin;
        for (const PageButton &button : mPage.buttons) {
            const Ptr<MenuItem> item =
                create<MenuItem>(Size{width, ButtonHeight}, [key = mPage.key, button](MenuItem &) {
                    // The page's removal is queued before chosen, which may therefore open a page
                    // with the same key. Key and button are copies, as the page itself is on its
                    // way out.
                    closePage(key);
                    runOnMain(button.chosen);
                });
            item->position = {left + width / 2, Margin + ButtonHeight / 2};
            item->add(colored(ButtonColor, {0, 0, width, ButtonHeight}));
            const Ptr<Label> words = create<Label>(button.text, TextStyle{.size = 20, .color = Paper});
            words->position = {width / 2, ButtonHeight / 2};
            item->add(words, 1);
            menu->add(item);
            left += width + Margin;
        }
    }

    const Page mPage;
    Rect mRoom; // for the words
    HttpCall mCall;
};

void takeOff(const std::string &key) {
    // A copy of the list, because removeFromParent() changes the overlay's own while this loop
    // runs.
    const std::vector<NodePtr> shown = director().overlay().children();
    for (const NodePtr &node : shown)
        if (node->name == "page " + key)
            node->removeFromParent();
}

} // namespace

void openPage(Page page) {
    {
        const std::lock_guard lock(mutex);
        openPages.insert(page.key);
    }
    runOnMain([page = std::move(page)] {
        // Replaces a page of the same key that is still shown, so opening one twice doesn't stack
        // them.
        takeOff(page.key);
        director().overlay().add(create<PageNode>(page), PageZ);
    });
}

void closePage(const std::string &key) {
    {
        const std::lock_guard lock(mutex);
        openPages.erase(key);
    }
    runOnMain([key] { takeOff(key); });
}

bool isPageOpen(const std::string &key) {
    const std::lock_guard lock(mutex);
    return openPages.contains(key);
}
