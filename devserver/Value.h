#pragma once

#include <concepts>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

// What answers say: numbers, texts, lists, and members by name. Each is written down as JSON at once.
//
//     answer["stagelist"] = List{Members{{"user_id", friend.id}, {"stage", friend.stage}}};
namespace devserver {

class Value;
using List = std::vector<Value>;
using Members = std::map<std::string, Value, std::less<>>;

class Value {
public:
    Value()
        : Value(0) {}
    template <std::integral Number>
    Value(Number number)
        : mJson(std::to_string(int64_t(number))) {}
    Value(double number);
    Value(const std::string &text);
    Value(const char *text)
        : Value(std::string(text)) {}
    Value(const List &list);
    Value(const Members &members);

    const std::string &json() const { return mJson; }

private:
    std::string mJson;
};

// One value made of each thing: listOf(ships, [](const Ship &ship) { return Members{...}; })
template <class Things, class Make>
List listOf(const Things &things, Make make) {
    List list;
    for (const auto &thing : things)
        list.push_back(make(thing));
    return list;
}

} // namespace devserver
