#pragma once

#include "engine/CardRoom.h"
#include "engine/Geometry.h"
#include "engine/Image.h"
#include "engine/Ref.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

// Pixels on the graphics card. They come back by themselves after a lost graphics context.
class Texture : public Ref {
public:
    static Ptr<Texture> fromImage(Image image);
    static Ptr<Texture> fromImage(std::shared_ptr<const Image> image); // as it is whenever it is needed again

    // Decoding begins at once, on another thread; the texture waits for it when it is first needed. Who knows
    // the picture's measures spares a look into the file. One of the writable folder that can't be decoded is
    // notified as "damaged file".
    static Ptr<Texture> fromFile(const std::string &path, const Measures &known = {});
    static Ptr<Texture> partOfFile(const std::string &path, Rect part); // in points from the top left
    // What `change` makes of it, on that thread; it has these measures then.
    static Ptr<Texture> changedFile(const std::string &path, std::function<Image(const Image &)> change,
                                    const Measures &measures);

    // Nothing at first. What `replace` puts there is lost with the context.
    static Ptr<Texture> blank(int width, int height);
    void replace(int x, int y, const Image &part);
    ~Texture() override;

    int width();
    int height();
    int density();          // pixels a point
    const CardRoom &room(); // in the current graphics context

    // Much smaller than it is, a part of it covers that area now. When that lasts for some screens without a
    // change, so not for sparks or a popup springing open, it gets smaller versions of itself, made beside
    // the game; not one that is painted on.
    void drawnSmall(unsigned screen, float area);

    // After each screen: what was decoded ahead goes to the card piece by piece, since a large picture at
    // once would cost frames. What is drawn before all of it is there gets the rest at once.
    static void uploadSome();

    static void allLost();

private:
    struct Decoding;
    struct Upload;
    explicit Texture(std::function<Image()> source);
    static Ptr<Texture> decoding(std::function<Image()> source, const Measures &measures);
    void decodeAhead();
    Decoding &decoded();
    void measure();
    void beginUpload();
    void endUpload();

    std::function<Image()> mSource; // called on any thread, again after a lost context
    std::shared_ptr<Decoding> mDecoding;
    std::unique_ptr<Upload> mUpload;
    Measures mMeasures;
    CardRoomPtr mRoom;
    bool mChanges = false, mWantsSmaller = false;
    unsigned mSmallSince = 0, mLastSmall = 0; // screens
    float mSmallArea = 0, mSmallAreaBefore = 0;
};
