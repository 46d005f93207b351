/*
 * Turns numbers, texts, lists and members into JSON text as soon as a Value is made. Lists and
 * members just join the finished texts of their parts, so nothing is escaped twice.
 */
#include "devserver/Value.h"

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

namespace devserver {

namespace {

template <class Write>
std::string written(Write write) {
    rapidjson::StringBuffer text;
    rapidjson::Writer<rapidjson::StringBuffer> writer(text);
    write(writer);
    return text.GetString();
}

std::string quoted(const std::string &text) {
    return written([&](auto &writer) { writer.String(text); });
}

} // namespace

Value::Value(double number)
    : mJson(written([=](auto &writer) { writer.Double(number); })) {}

Value::Value(const std::string &text)
    : mJson(quoted(text)) {}

Value::Value(const List &list)
    : mJson("[") {
    // More than one character means that something follows the opening bracket, so a comma is due.
    // An empty list becomes [].
    for (const Value &value : list)
        mJson += (mJson.size() > 1 ? "," : "") + value.mJson;
    mJson += ']';
}

Value::Value(const Members &members)
    : mJson("{") {
    // The map hands out its members sorted by name.
    for (const auto &[name, value] : members)
        mJson += (mJson.size() > 1 ? "," : "") + quoted(name) + ":" + value.mJson;
    mJson += '}';
}

} // namespace devserver
