#pragma once

#include "net/Command.h"

// What many requests say.

void addItemsInUse(Body &body);                        // "use_itemlist"
void addFriends(Body &body, bool withBlocked = false); // "DETAIL"
void addReceipt(Body &body, const std::string &data, const std::string &signature, const std::string &order);
void addStageKind(Body &body); // "stage_type": the map that is played on, as a RecordKind
int worldKind();               // the same, where a trapped or hidden stage of the map counts as one
