/*
 * Sends a code as decimal text under the name "notification".
 */
#include "core/Post.h"

#include "engine/Notifications.h"

#include <string>

void post(int code) {
    notify("notification", std::to_string(code));
}
