#pragma once

#include "engine/Geometry.h"
#include "engine/Ref.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Action;
class Activity;
class Layer;
class Node;
class Renderer;

using NodePtr = Ptr<Node>;

// A thing in the tree of what is shown. Parents own their children; every other pointer only looks.
//
// What is removed leaves the tree at once, but lives on to the end of the frame: a node may remove itself in
// its own callback and run on.
class Node : public Ref {
public:
    Node();
    ~Node() override;

    // Where it stands. A plain node's position is where its anchor lands; a layer's is its lower left corner
    // and the anchor only the pivot of scale and rotation.
    Vec2 position;
    Vec2 anchor{0.5f, 0.5f}; // a share of the size
    Vec2 scale{1, 1};
    float rotation = 0; // degrees, clockwise
    Size size;

    // How it looks. Opacity, from 0 to 1, multiplies down the tree.
    bool visible = true;
    float opacity = 1;

    int tag = 0;
    std::string name; // what tests call it; pictures and texts have names without it

    // The tree. Children are drawn in the order of z, then of arrival; those below 0 under their parent.
    // Adding what has a parent moves it: all that goes on in it goes on.
    void add(const NodePtr &child, int z = 0);
    void add(const NodePtr &child, int z, int tag);
    void removeFromParent();
    void removeChild(int tag);
    void removeAllChildren();
    void setZ(int z);
    int z() const { return mZ; }
    Node *parent() const { return mParent; }
    const std::vector<NodePtr> &children() const { return mChildren; } // in the order of drawing
    Node *child(int tag) const;                                        // the first with that tag, or none
    template <class T>
    T *child(int tag) const {
        return dynamic_cast<T *>(child(tag));
    }
    bool isRunning() const { return mRunning; } // part of what is shown now
    bool isWithin(const Node *ancestor) const;  // it, or something below it

    // Time. All of it stands while the node is held or out of the running scene, and ends with removal.
    // A key that is in use starts anew. An interval of a step or less means every step, once.
    void schedule(std::string_view key, float interval, std::function<void()> call);
    void after(std::string_view key, float seconds, std::function<void()> call);
    void cancel(std::string_view key);
    void cancelAll();
    bool isScheduled(std::string_view key) const;

    void run(Action action, int tag = 0);
    void stopActions();
    void stopAction(int tag);
    int runningActions() const;

    // Holds this branch of the tree: everything in it stands, also what starts there meanwhile. Holds count.
    void hold() { ++mHolds; }
    void release() { mHolds -= mHolds > 0; }
    bool isHeld() const;

    // Hears a notification from now on until it is removed; see Notifications.h.
    void hear(std::string_view notification, std::function<void(const std::string &)> call);

    // Space.
    Affine toParent() const;
    Affine toWorld() const;
    Vec2 toLocal(Vec2 world) const;
    virtual bool covers(Vec2 world) const; // the point lies on its own area
    bool isShown() const;                  // it and all above it are visible

    // For kinds of nodes.
    virtual bool init() { return true; }
    virtual void entered() {} // has become part of the running scene
    virtual void left() {}    // is no longer
    virtual void draw(Renderer &, const Affine &, float /*opacity*/) {}
    virtual void drawTree(Renderer &renderer, const Affine &parent, float opacity);
    virtual bool hides(Vec2 /*world*/) const { return false; } // cuts off what lies there below it
    virtual Layer *asLayer() { return nullptr; }
    void start(std::shared_ptr<Activity> activity);
    const std::vector<std::shared_ptr<Activity>> &activities() const { return mActivities; }

protected:
    bool mPlacedByAnchor = true;
    void abandoned() override;

private:
    friend class Director;

    void arrange(const NodePtr &child);
    void enterTree();
    void leaveTree();
    void endActivities();
    void step(float seconds);

    Node *mParent = nullptr;
    std::vector<NodePtr> mChildren;
    std::vector<std::shared_ptr<Activity>> mActivities;
    size_t mPlaceAmongLiving;
    int mZ = 0;
    int mHolds = 0;
    bool mRunning = false;
    bool mWaitsForEnd = false;
    bool mListed = false;
    bool mHears = false;
};

// Makes a node and lets it set itself up.
template <class T = Node, class... Arguments>
Ptr<T> create(Arguments &&...arguments) {
    Ptr<T> node = new T(std::forward<Arguments>(arguments)...);
    return static_cast<Node &>(*node).init() ? node : Ptr<T>(); // a screen's own init is private
}
