#pragma once

#include "core/Singleton.h"

// The queue of what the server is asked: one question at a time, in the order in which they came. Screens ask
// with askServer of core/Server.h; this stands behind it.
class ClsNetWork : public Singleton<ClsNetWork> {
public:
    // Once, before the first screen. (It needs no thread; the start-up knows it by this name.)
    static void CreateNetWorkThread();

    // Asks, and books the answer in silence. 0: it was in the queue already.
    static int ConnectNetwork(int cmd);

    // Ends what is on its way. The question is still the first in the queue and leaves again.
    static void CloseNet();
};
