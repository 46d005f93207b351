/*
 * Turns numbers, texts, lists, sets, maps and structs into JSON values with kept(), and fills them
 * again from JSON with restore(). Both call themselves for whatever lies inside, down to numbers
 * and texts. A struct takes part through its fields(), which hands each name and member to the
 * function it is given.
 */
#pragma once

#include "core/Json.h"
#include "devserver/Value.h"

#include <array>
#include <set>

// Keeps plain values as JSON and gets them back. A struct names its fields once, for both ways:
//
//     template <class Each> void fields(Mail &mail, Each each) {
//         each("sender", mail.sender);
//     }
//
// What an older file lacks keeps its default.
namespace devserver {

inline Value kept(int number) {
    return number;
}
inline Value kept(int64_t number) {
    return number;
}
inline Value kept(const std::string &text) {
    return text;
}
// Declared ahead so that containers within containers find each other: the standard types bring no
// lookup into this namespace, and the overload for structs would be taken instead.
template <class T>
Value kept(const std::vector<T> &list);
template <class T>
Value kept(const std::set<T> &all);
template <class Key, class T>
Value kept(const std::map<Key, T> &all);

template <class T>
    requires std::is_class_v<T>
Value kept(const T &thing) {
    Members members;
    // fields() takes a thing that can be changed, since restore() uses it too. Here the members
    // are just read, so the cast changes nothing.
    fields(const_cast<T &>(thing), [&](const char *name, auto &field) { members[name] = kept(field); });
    return members;
}
template <class T>
Value kept(const std::vector<T> &list) {
    return listOf(list, [](const T &one) { return kept(one); });
}
template <class T>
Value kept(const std::set<T> &all) {
    return listOf(all, [](const T &one) { return kept(one); });
}
template <class Key, class T>
Value kept(const std::map<Key, T> &all) {
    // Names in JSON are texts, so a number as key is written out: 7 becomes "7", and restore()
    // turns it back.
    Members members;
    for (const auto &[key, one] : all)
        if constexpr (std::is_same_v<Key, std::string>)
            members[key] = kept(one);
        else
            members[std::to_string(key)] = kept(one);
    return members;
}

inline void restore(const Json &from, int &number) {
    // The present value goes along as the one to fall back on.
    number = from.number(number);
}
inline void restore(const Json &from, int64_t &number) {
    number = from.bigNumber(number);
}
inline void restore(const Json &from, std::string &text) {
    text = from.text(text);
}
template <class T>
void restore(const Json &from, std::vector<T> &list);
template <class T>
void restore(const Json &from, std::set<T> &all);
template <class Key, class T>
void restore(const Json &from, std::map<Key, T> &all);

template <class T>
    requires std::is_class_v<T>
void restore(const Json &from, T &thing) {
    fields(thing, [&](const char *name, auto &field) {
        // A field that is lacking is skipped, and the member stays as it was.
        if (const Json kept = from[name])
            restore(kept, field);
    });
}
template <class T>
void restore(const Json &from, std::vector<T> &list) {
    // A list is replaced, while the sets and maps below add to what is there already.
    list.clear();
    for (const Json &one : from.list())
        restore(one, list.emplace_back());
}
template <class T>
void restore(const Json &from, std::set<T> &all) {
    for (const Json &one : from.list()) {
        // What is in a set can't be changed any more, so each one is filled before it goes in.
        T thing{};
        restore(one, thing);
        all.insert(thing);
    }
}
template <class Key, class T>
void restore(const Json &from, std::map<Key, T> &all) {
    for (const auto &[name, one] : from.members())
        if constexpr (std::is_same_v<Key, std::string>)
            restore(one, all[name]);
        else
            restore(one, all[std::stoi(name)]);
}

} // namespace devserver
