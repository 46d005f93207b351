#pragma once

// What there is once: made when it is first asked for. `class ClsMsg : public Singleton<ClsMsg>` gives the
// short spelling `ClsMsg::get()`, which is used everywhere.
template <class T>
class Singleton {
public:
    static T &getInstance() {
        static T one;
        return one;
    }
    static T &get() { return getInstance(); }

private:
    Singleton() = default;
    friend T;
};
