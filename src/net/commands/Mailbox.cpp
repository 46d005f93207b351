// Letters and gifts.

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Mail.h"
#include "core/words/People.h"
#include "net/People.h"
#include "net/Said.h"

namespace {

// A sender who isn't a friend is called "..".
FriendRow letterOf(const Json &row, const FriendRow &stranger) {
    // Looks for the sender among the known rows first and uses the stranger only if there is none.
    // The letter is then hung on whichever row was found.
    FriendRow letter = friendRow(row["send_id"].text());
    if (!letter)
        letter = stranger;
    letter->mail = {
        .idx = row["idx"].number(),
        .goods_id = row["goods_id"].number(),
        .item_id = row["item_id"].number(),
        .cnt = row["cnt"].number(),
        .send_date = row["send_date"].number(),
        .e_msg1 = row["e_msg1"].text(),
        .e_msg2 = row["e_msg2"].text(),
    };
    return letter;
}

// Also reads the answer to TakeMail, so taking one letter replaces both lists whole. The counts
// are the server's own and may differ from the lengths of the lists.
void readMailbox(const Answer &answer) {
    Mail &mail = *ClsPublic::get().mMail;
    readCount(answer["mail_cnt"], mail.mMailCount);
    readCount(answer["gift_cnt"], mail.mGiftCount);
    ClsProfile::get().mMailboxCount = mail.mMailCount + mail.mGiftCount;
    mail.mFeedShellList.clear();
    // Each row gets a stranger of its own, so two unknown senders never write their letters into
    // the same object.
    for (const Json &row : answer["maillist"].list())
        mail.mFeedShellList.push_back(letterOf(row, new ClsList({}, "..", {}, false, false, {})));
    mail.mGiftList.clear();
    for (const Json &row : answer["giftlist"].list())
        mail.mGiftList.push_back(letterOf(row, new ClsList({}, {}, "..", false, false, {})));
}

// Taking all concerns letters, not gifts: the gift count from the last readMailbox is added again
// to form the total.
void readAllTaken(const Answer &answer) {
    Mail &mail = *ClsPublic::get().mMail;
    readCount(answer["mail_cnt"], mail.mMailCount);
    ClsProfile::get().mMailboxCount = mail.mMailCount + mail.mGiftCount;
    // If some letters couldn't be taken and the count isn't 0, the list stays as it was.
    if (mail.mMailCount == 0)
        mail.mFeedShellList.clear();
}

constexpr Command commands[] = {
    {Cmd::Mailbox, Script::Mail, nullptr, readMailbox},
    {Cmd::TakeMail, Script::Mail, addStageKind, readMailbox},
    {Cmd::TakeAllMail, Script::Mail, nullptr, readAllTaken},
};

} // namespace

const std::span<const Command> mailCommands = commands;
