/*
 * Shows a notice that pops up over a field with an arrow bobbing below it, and takes both away
 * after two seconds or on request. The nodes are found again by their tags, so nothing is stored
 * between the calls.
 */
#include "puzzle/NextNotice.h"

#include "core/Localized.h"
#include "engine/Action.h"
#include "engine/Sprite.h"

namespace {

constexpr int NoticeTag = 300160, ArrowTag = 300161, NoticeZ = 250;
constexpr Vec2 Place{400, 280}, ArrowPlace{400, 194}, ArrowUp{400, 204};
constexpr float Seconds = 2;

} // namespace

void runAnimation_MAGNIFIER_Failed(Node &field) {
    field.removeChild(NoticeTag);
    field.removeChild(ArrowTag);

    const Ptr<Sprite> notice = create<Sprite>(inLanguage("sprite/%s/pass_cmt.webp"));
    notice->position = Place;
    notice->scale = {0, 0};
    notice->run(scaleTo(0.3f, 1));
    notice->after("leave", Seconds, [&field] { finAnimation_MAGNIFIER_Failed(field); });
    field.add(notice, NoticeZ, NoticeTag);

    const Ptr<Sprite> arrow = create<Sprite>("ui/pass_hint.webp");
    arrow->anchor = {0.5f, 1};
    arrow->position = ArrowPlace;
    arrow->run(forever(sequence(moveTo(0.3f, ArrowUp), moveTo(0.3f, ArrowPlace))));
    field.add(arrow, NoticeZ, ArrowTag);
}

void finAnimation_MAGNIFIER_Failed(Node &field) {
    field.removeChild(ArrowTag);
    if (Node *notice = field.child(NoticeTag)) {
        notice->tag = 0; // a new one may come meanwhile
        // Without this the timer would still fire after an early leave and take down a newer
        // notice.
        notice->cancel("leave");
        notice->run(sequence(scaleTo(0.3f, 0), removeSelf()));
    }
}
