#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

// The one door between the game and the phone's application layer.

using PhoneValue = std::variant<std::monostate, bool, int, int64_t, std::string>;
using PhoneValues = std::vector<PhoneValue>;

// Calls a method of the phone's activity; the signature is Java's: "(Ljava/lang/String;I)V". A phone that
// doesn't have it, or that fails, answers with 0, false or an empty text. Any thread may call.
PhoneValue callPhone(const char *name, const char *signature, const PhoneValues &arguments = {});

template <class Result>
Result askPhone(const char *name, const char *signature, const PhoneValues &arguments = {}) {
    const PhoneValue answer = callPhone(name, signature, arguments);
    const Result *result = std::get_if<Result>(&answer);
    return result ? *result : Result{};
}

// What to do when the phone calls back under that name, "KakaoLoginOK". It comes on the main thread, a step
// after the phone has called, on whatever thread that was. The last one to register hears it.
void onPhone(std::string_view name, std::function<void(const PhoneValues &)> call);

// As if the phone had called.
void phoneCalled(std::string_view name, PhoneValues arguments);

// What the phone may look at whenever it likes: copies, which the shared state writes with its own words.
struct PhoneView {
    std::atomic<int> state = 0, oldState = 0, funcCase = 0, gameMode = 0;
};
PhoneView &phoneView();
