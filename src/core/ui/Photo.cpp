#include "core/ui/Photo.h"

#include "core/ClsKakaoPicture.h"

Photo::Photo(std::string_view address, Size box, std::string_view standIn)
    : mStandIn(standIn)
    , mBox(box) {
    hear("picture", [this](const std::string &file) {
        if (!mAddress.empty() && file == ClsKakaoPicture::find(mAddress))
            show();
    });
    setAddress(address);
}

void Photo::setAddress(std::string_view address) {
    mAddress = address;
    ClsKakaoPicture::get().add(address);
    show();
}

void Photo::show() {
    const std::string file = mAddress.empty() ? "" : ClsKakaoPicture::find(mAddress);
    setPicture(file.empty() ? mStandIn : file);
    if (size.width > 0 && size.height > 0)
        scale = {mBox.width / size.width, mBox.height / size.height};
}
