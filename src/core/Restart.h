#pragma once

// All of the shared state as at the start of the process, for a game that begins anew in the same one.
void forgetSharedState();
