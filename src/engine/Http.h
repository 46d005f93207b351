#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

struct HttpRequest {
    std::string url;
    std::string body;                 // posted when there is one, or `post` is set
    std::vector<std::string> headers; // "Name:value"
    bool post = false;
    float connectSeconds = 30;
    float wholeSeconds = 60;  // 0: as long as bytes keep coming
    int patienceSeconds = 30; // without a single byte
    std::string saveTo;       // a file for the answer instead of memory; appears when it is whole
    bool resumes = false;     // what has come stays beside `saveTo`, and the next request goes on from there
    size_t mostBytes = 64 << 20;                                 // a longer answer fails
    std::function<void(double received, double whole)> progress; // on the main thread
};

struct HttpAnswer {
    bool arrived = false; // false: no connection, cut off, timed out, or the file could not be written
    int status = 0;       // only with 200 there is a file
    std::string body;
    std::string error;
};

// One request under way. Letting go of it cancels it: nothing is delivered after that.
using HttpCall = std::shared_ptr<void>;

// Asks in the background and answers on the main thread. Certificates are checked; plain HTTP goes to this
// machine only.
[[nodiscard]] HttpCall askHttp(HttpRequest request, std::function<void(const HttpAnswer &)> answered);

// For tests: from now on every answer comes so many steps later than it could.
void delayAnswers(int steps);
