/*
 * Keeps the count of holders inside the object: a Ptr raises it when it takes the object and
 * lowers it when it lets go, and the last one calls abandoned, which deletes unless a type
 * overrides it. The count is a plain int, so the holders of one object must not change on two
 * threads at once.
 */
#pragma once

#include <utility>

// Counts who holds it. Held by Ptr only.
class Ref {
public:
    Ref() = default;
    Ref(const Ref &) = delete;
    Ref &operator=(const Ref &) = delete;
    virtual ~Ref() = default;

    int references() const { return mReferences; }

protected:
    // The last holder has let go.
    virtual void abandoned() { delete this; }

private:
    template <class T>
    friend class Ptr;
    int mReferences = 0;
};

// The game's one smart pointer.
template <class T>
class Ptr {
public:
    Ptr() = default;
    Ptr(std::nullptr_t) {}
    Ptr(T *object)
        : mObject(object) {
        hold();
    }
    Ptr(const Ptr &other)
        : Ptr(other.mObject) {}
    Ptr(Ptr &&other) noexcept
        : mObject(std::exchange(other.mObject, nullptr)) {}
    template <class U>
    Ptr(const Ptr<U> &other)
        : Ptr(static_cast<T *>(other.get())) {}
    ~Ptr() { release(); }

    // Taken by value: the new object is held before the old one is let go, so assigning a Ptr to
    // itself does no harm.
    Ptr &operator=(Ptr other) noexcept {
        std::swap(mObject, other.mObject);
        return *this;
    }

    T *get() const { return mObject; }
    T *operator->() const { return mObject; }
    T &operator*() const { return *mObject; }
    explicit operator bool() const { return mObject; }
    bool operator==(const Ptr &other) const { return mObject == other.mObject; }
    bool operator==(const T *other) const { return mObject == other; }

private:
    void hold() {
        if (mObject)
            ++static_cast<Ref *>(mObject)->mReferences;
    }
    void release() {
        // Emptied before the count drops, so that whatever abandoned sets off finds this Ptr empty
        // already.
        if (Ref *object = std::exchange(mObject, nullptr); object && --object->mReferences == 0)
            object->abandoned();
    }

    T *mObject = nullptr;
};
