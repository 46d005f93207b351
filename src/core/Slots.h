#pragma once

#include <array>
#include <memory>
#include <utility>
#include <vector>

// The server numbers stages, pictures and ships. No such number may reach beyond what there is: outside
// stands an empty element, which can be read and written without harm.

// So many places, whatever comes.
template <class T, int Count>
class Slots {
public:
    T &operator[](int index) { return has(index) ? mSlots[index] : mOutside = T(); }
    const T &operator[](int index) const {
        static const T empty{};
        return has(index) ? mSlots[index] : empty;
    }
    bool has(int index) const { return index >= 0 && index < Count; }
    static constexpr int size() { return Count; }
    void fill(const T &value) { mSlots.fill(value); }
    void clear() { fill(T()); }
    // The first `count` of them, or all there are.
    void fillFirst(int count, const T &value) {
        for (int i = 0; i < count && i < Count; ++i)
            mSlots[i] = value;
    }

    auto begin() { return mSlots.begin(); }
    auto end() { return mSlots.end(); }
    auto begin() const { return mSlots.begin(); }
    auto end() const { return mSlots.end(); }

private:
    std::array<T, Count> mSlots{};
    T mOutside{};
};

// As many as there are.
template <class T>
class Rows : public std::vector<T> {
public:
    using std::vector<T>::vector;

    T &operator[](int index) { return has(index) ? this->data()[index] : mOutside = T(); }
    const T &operator[](int index) const {
        static const T empty{};
        return has(index) ? this->data()[index] : empty;
    }
    bool has(int index) const { return index >= 0 && index < count(); }
    int count() const { return static_cast<int>(this->size()); }

private:
    T mOutside{};
};

// A part of the shared state that has a header of its own. Only who looks inside includes that.
template <class T>
class Group {
public:
    Group()
        : mHeld(std::make_unique<T>()) {}
    T *operator->() const { return mHeld.get(); }
    T &operator*() const { return *mHeld; }

private:
    std::unique_ptr<T> mHeld;
};
