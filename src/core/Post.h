#pragma once

// Tells a Code to every screen that listens, before the call returns.
void post(int code);
