#pragma once

#include "devserver/Account.h"

#include <filesystem>
#include <memory>
#include <optional>

struct sqlite3;

namespace devserver {

// Accounts on the disk. What happens between begin and commit happens whole or not at all, also when the
// program is killed in the middle.
class Store {
public:
    explicit Store(const std::filesystem::path &folder);
    ~Store();

    void begin();
    void commit();
    void rollback(); // nothing when nothing is under way

    std::optional<Account> account(const std::string &id);
    std::optional<Account> accountWith(const char *field,
                                       const std::string &value); // line, advertising, stamp
    void save(const Account &account);
    void remove(const Account &account);
    std::string newId();

    // Whose goods an order of the phone's store has brought
    std::optional<std::string> buyerOf(const std::string &order);
    void keepOrder(const std::string &order, const std::string &account);

    // What a player's question was answered, for a day: it may come again
    std::optional<std::string> answerTo(const Account &account, const std::string &question);
    void keepAnswer(const Account &account, const std::string &question, const std::string &answer,
                    int64_t now);

    // What the server itself remembers
    std::string word(const std::string &name, const std::string &otherwise = {});
    void setWord(const std::string &name, const std::string &value);

private:
    std::optional<std::string> ask(const char *sql, std::initializer_list<std::string> values = {});

    std::unique_ptr<sqlite3, int (*)(sqlite3 *)> mBase;
    bool mUnderWay = false;
};

} // namespace devserver
