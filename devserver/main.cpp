// The development server as a program of its own.

#include "devserver/DevServer.h"
#include "devserver/Simulation.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>
#include <string>
#include <vector>

namespace {

constexpr const char *help = R"(The game server for development. It speaks plain http, to this machine only.
  --port N        8480 unless said otherwise
  --key KEY       the game's request key, 32 characters
  --data FOLDER   for the accounts; devserver-data unless said otherwise
  --no-paint      leaves content packs until they are asked for
  --simulate      lets an average and a good player sail through the whole map; tells how they fare and who gets stuck
)";

} // namespace

int main(int count, char **words) {
    // These hold unless an argument below replaces them.
    DevServerOptions options{.data = "devserver-data", .key = DEVSERVER_KEY, .port = 8480};
    const std::vector<std::string> arguments(words + 1, words + count);
    bool paints = true, simulates = false;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string &word = arguments[i];
        if (word == "--simulate" || word == "--no-paint") {
            (word == "--simulate" ? simulates : paints) = word == "--simulate";
            continue;
        }
        const bool known = word == "--port" || word == "--key" || word == "--data";
        // Also reached by --port, --key or --data as the last word, where no value follows. --help
        // isn't among the known words, so it is answered in here.
        if (!known || i + 1 == arguments.size()) {
            if (word == "--help")
                return std::fputs(help, stdout) < 0;
            std::fprintf(stderr, "%s is not understood, or lacks its value; see --help\n", word.c_str());
            return 2;
        }
        // Steps over the value, so that the loop doesn't read it as an option.
        const std::string &value = arguments[++i];
        if (word == "--port")
            options.port = std::atoi(value.c_str());
        else if (word == "--key")
            options.key = value;
        else
            options.data = value;
    }

    // Threads that start now leave these signals to us.
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    // A new thread inherits this mask, so it must be set before the server starts. Otherwise a
    // signal could reach a server thread and end the process there, past sigwait.
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);
    try {
        if (simulates)
            return devserver::simulate();
        const auto server = startDevServer(options);
        if (paints)
            server->paintAhead();
        std::printf("%s\n", server->address().c_str());
        // Into a pipe or file the address would stay in the buffer, and _Exit below needn't write
        // it out.
        std::fflush(stdout);
        int signal = 0;
        sigwait(&ends, &signal);
        std::_Exit(0); // a client that dawdles would hold up a slower end, and nothing gets lost
    } catch (const std::runtime_error &fault) {
        // Failures at run time end with 1, arguments not understood with 2.
        std::fprintf(stderr, "%s\n", fault.what());
        return 1;
    }
    return 0;
}
