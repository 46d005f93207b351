// Pictures and their pieces, chests of the special worlds, collections.

#include "core/state/Gallery.h"
#include "core/ClsPublic.h"
#include "core/state/Rewards.h"
#include "core/words/Events.h"
#include "core/words/Gallery.h"
#include "net/Belongings.h"
#include "net/Said.h"

namespace {

// ---- pieces

void askPictureReward(Body &body) {
    // Turns a place within a category into the server's id: category 6 and picture 1 give 902, as
    // in askInviteReward. The four categories exclude each other, so at most one id is added, and
    // none when the last category is not listed.
    constexpr struct {
        int category, first;
    } ids[] = {{4, 501}, {5, 1}, {6, 901}, {7, 701}};
    const Gallery &gallery = *ClsPublic::get().mGallery;
    for (const auto &[category, first] : ids)
        if (category == gallery.mLastCompletedCategory)
            body.secret("gallery_id", gallery.mLastCompletedPicture + first);
}

// ---- chests

void askGachaAgain(Body &body) {
    // The kind takes the reached stage's record into account, unlike addStageKind, which goes by
    // the play type alone.
    body.secret("stage_type", worldKind());
}

void readGacha(const Answer &answer) {
    constexpr int FirstItem = 100;
    Rewards &rewards = *ClsPublic::get().mRewards;
    jsonValueToInt(answer["gacha_id"], rewards.mGachaId);
    int place = 0;
    for (const Json &value : answer["ar_gacha"].list())
        rewards.mGacha[place++] = value.number();
    rewards.mGachaRuby = answer["ruby"].integer();
    rewards.mGachaCoin = answer["coin"].integer();
    rewards.mGachaSora = answer["sora"].integer();
    rewards.mGachaKey = answer["hkey"].integer();
    // Reset before the search, so an item from the chest before does not linger when this one
    // holds none.
    rewards.mGachaItemId = None;
    // Ids below 100 are passed over. If several rows qualify, the last one stays.
    for (const Json &row : answer["useritemlist"].list())
        if (const int item = row["item_id"].number(); item >= FirstItem) {
            rewards.mGachaItemId = item;
            rewards.mGachaItemCount = row["item_cnt"].number();
        }
}

void askGachaPay(Body &body) {
    askGachaAgain(body);
    // The id was stored by readGacha, so a chest must have been read before it can be paid for.
    body.secret("gacha_id", ClsPublic::get().mRewards->mGachaId);
}

// ---- collections

void readTaken(const Answer &answer) {
    const Json list = answer["done_rewardlist"];
    // A missing list leaves the taken rewards as they are; an empty one clears them.
    if (!list)
        return;
    Gallery &gallery = *ClsPublic::get().mGallery;
    gallery.mCollectionTaken.clear();
    for (const Json &reward : list.list())
        gallery.mCollectionTaken.push_back(reward.number());
}

// Only appends, so the caller has to clear the table first.
void readRewards(const Json &table) {
    for (const auto &[name, row] : table.members()) {
        // The reward's number is the member's name, not a column of the row.
        Gallery::TableCollectionRewardList reward{std::atoi(name.c_str()), row["group_id"].number()};
        for (int i = 0; i < reward.ids.size(); ++i)
            reward.ids[i] = row["id" + std::to_string(i + 1)].number();
        reward.ruby_value = row["ruby_value"].number();
        ClsPublic::get().mGallery->mCollectionRewards.push_back(reward);
    }
}

void readCollection(const Answer &answer) {
    Gallery &gallery = *ClsPublic::get().mGallery;
    if (const Json list = answer["collectionlist"]) {
        gallery.mCollected.clear();
        for (const Json &row : list.list())
            gallery.mCollected.push_back({row["group_id"].number(), row["id"].number()});
    }
    if (const Json table = answer["collection_reward_table"]) { // or a list of such tables
        // Cleared once, ahead of both shapes, so that the parts of a list add up instead of
        // replacing each other.
        gallery.mCollectionRewards.clear();
        readRewards(table);
        for (const Json &part : table.list())
            readRewards(part);
    }
    readTaken(answer);
}

constexpr int PieceThereAlready = 207;

// Gacha and GachaAgain share readGacha, so a second chest overwrites the first. Collection also
// ends in readTaken, which CollectionReward uses alone to renew just the taken rewards.
constexpr Command commands[] = {
    {Cmd::GalleryList, Script::Gallery, nullptr, readGallery},
    {Cmd::GalleryPiece, Script::Gallery, addStageKind, readGallery, PieceThereAlready},
    {Cmd::GalleryReward, Script::Gallery, askPictureReward, readGallery},
    {Cmd::GallerySpin, Script::Gallery, addStageKind},
    {Cmd::Gacha, Script::Special, nullptr, readGacha},
    {Cmd::GachaPay, Script::Special, askGachaPay},
    {Cmd::GachaAgain, Script::Special, askGachaAgain, readGacha},
    {Cmd::Collection, Script::Special, nullptr, readCollection},
    {Cmd::CollectionReward, Script::Special, nullptr, readTaken},
};

} // namespace

// The table has static storage, so the span stays valid for the whole run.
const std::span<const Command> galleryCommands = commands;
