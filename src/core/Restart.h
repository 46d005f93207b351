#pragma once

// All of the shared state as at the start of the process, for tests that begin anew.
void forgetSharedState();
