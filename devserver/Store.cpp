/*
 * Keeps accounts, orders, answers and named words in one SQLite file. All SQL but the table
 * definitions goes through ask(), which runs one statement and hands back at most one text. An
 * account is stored whole as JSON in the column state; its other columns repeat single fields so
 * that it can be found by them. Without begin() each statement is committed by itself, so changes
 * that belong together need begin() before and commit() after them, or rollback() when something
 * throws.
 */
#include "devserver/Store.h"

#include <sqlite3.h>

#include <stdexcept>

namespace devserver {

namespace {

// Run at each opening, so whatever is there already must be left alone. With WAL and synchronous
// NORMAL a power cut may cost the last commits, but it doesn't damage the file.
constexpr const char *tables = R"(
    PRAGMA journal_mode = WAL;
    PRAGMA synchronous = NORMAL;
    CREATE TABLE IF NOT EXISTS accounts (id TEXT PRIMARY KEY, line TEXT, advertising TEXT, stamp TEXT, state TEXT);
    CREATE INDEX IF NOT EXISTS accounts_line ON accounts (line);
    CREATE INDEX IF NOT EXISTS accounts_advertising ON accounts (advertising);
    CREATE INDEX IF NOT EXISTS accounts_stamp ON accounts (stamp);
    CREATE TABLE IF NOT EXISTS orders (id TEXT PRIMARY KEY, account TEXT);
    CREATE TABLE IF NOT EXISTS answers (account TEXT, question TEXT, time INTEGER, answer TEXT,
                                        PRIMARY KEY (account, question));
    CREATE TABLE IF NOT EXISTS words (name TEXT PRIMARY KEY, value TEXT);
)";

sqlite3 *opened(const std::filesystem::path &folder) {
    std::error_code problem;
    // A failure isn't looked at here: without the folder the opening below fails and throws.
    std::filesystem::create_directories(folder, problem);
    sqlite3 *base = nullptr;
    const std::string file = folder / "accounts.sqlite";
    if (sqlite3_open(file.c_str(), &base) != SQLITE_OK) {
        // SQLite usually hands out a handle even when opening fails, and it has to be closed as
        // well.
        sqlite3_close(base);
        throw std::runtime_error(file + " can't be opened");
    }
    // Waits up to five seconds for another connection's lock before a statement fails as busy.
    sqlite3_busy_timeout(base, 5000);
    return base;
}

Account read(const std::string &state) {
    Account account;
    restore(Json::parse(state), account);
    return account;
}

} // namespace

Store::Store(const std::filesystem::path &folder)
    : mBase(opened(folder), sqlite3_close) {
    if (sqlite3_exec(mBase.get(), tables, nullptr, nullptr, nullptr) != SQLITE_OK)
        throw std::runtime_error(sqlite3_errmsg(mBase.get()));
}

Store::~Store() = default;

// The first column of the first row, if there is one.
std::optional<std::string> Store::ask(const char *sql, std::initializer_list<std::string> values) {
    sqlite3_stmt *raw = nullptr;
    if (sqlite3_prepare_v2(mBase.get(), sql, -1, &raw, nullptr) != SQLITE_OK)
        throw std::runtime_error(sqlite3_errmsg(mBase.get()));
    // Finalizes on each way out, also when something throws. A SELECT left standing on its row
    // would keep its read open.
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt *)> statement(raw, sqlite3_finalize);
    int place = 0;
    // Places count from 1. Everything is bound as text; the column time has INTEGER affinity, so
    // it still stores and compares numbers.
    for (const std::string &value : values)
        sqlite3_bind_text(raw, ++place, value.data(), int(value.size()), SQLITE_TRANSIENT);
    // One step is enough: a statement that returns no rows is finished by it, and of a SELECT only
    // the first row is wanted.
    switch (sqlite3_step(raw)) {
    case SQLITE_DONE:
        return std::nullopt;
    case SQLITE_ROW: {
        const auto *text = reinterpret_cast<const char *>(sqlite3_column_text(raw, 0));
        return std::string(text ? text : "", size_t(sqlite3_column_bytes(raw, 0)));
    }
    default:
        throw std::runtime_error(sqlite3_errmsg(mBase.get()));
    }
}

void Store::begin() {
    // Takes the write lock at once, so that a transaction that reads first can't fail later on
    // when it wants to write. When this throws, mUnderWay stays false and rollback() does nothing.
    ask("BEGIN IMMEDIATE");
    mUnderWay = true;
}

void Store::commit() {
    // When this throws, mUnderWay stays true, so that rollback() still has something to undo.
    ask("COMMIT");
    mUnderWay = false;
}

void Store::rollback() {
    if (mUnderWay)
        ask("ROLLBACK");
    mUnderWay = false;
}

std::optional<Account> Store::account(const std::string &id) {
    return accountWith("id", id);
}

// A column name can't be bound, so field becomes part of the SQL and must be the name of a column.
// An empty value finds nobody; otherwise it would match an account that has nothing in that field.
std::optional<Account> Store::accountWith(const char *field, const std::string &value) {
    if (value.empty())
        return std::nullopt;
    const auto state =
        ask(("SELECT state FROM accounts WHERE " + std::string(field) + " = ?").c_str(), {value});
    return state ? std::optional(read(*state)) : std::nullopt;
}

// The values stand in the order of the table's columns. A row with the same id is replaced whole.
void Store::save(const Account &account) {
    ask("INSERT OR REPLACE INTO accounts VALUES (?, ?, ?, ?, ?)",
        {account.id, account.line, account.advertising, account.stamp, kept(account).json()});
}

void Store::remove(const Account &account) {
    ask("DELETE FROM accounts WHERE id = ?", {account.id});
}

// The first id is 10001, the next 10002. Reading and writing the number are two statements:
// between begin() and commit() nobody else can get the same one, and a rollback frees it again.
std::string Store::newId() {
    const std::string id = std::to_string(std::stoi(word("last id", "10000")) + 1);
    setWord("last id", id);
    return id;
}

std::optional<std::string> Store::buyerOf(const std::string &order) {
    return ask("SELECT account FROM orders WHERE id = ?", {order});
}

// A plain INSERT on purpose unlike the others: an order that is already there throws instead of
// changing its buyer.
void Store::keepOrder(const std::string &order, const std::string &account) {
    ask("INSERT INTO orders (id, account) VALUES (?, ?)", {order, account});
}

std::optional<std::string> Store::answerTo(const Account &account, const std::string &question) {
    return ask("SELECT answer FROM answers WHERE account = ? AND question = ?", {account.id, question});
}

// Old answers are cleared only here, and only those of this account. answerTo() doesn't look at
// the time, so an answer older than a day is still found until the next one is kept.
void Store::keepAnswer(const Account &account, const std::string &question, const std::string &answer,
                       int64_t now) {
    constexpr int64_t day = 24 * 3600 * 1000;
    ask("DELETE FROM answers WHERE account = ? AND time < ?", {account.id, std::to_string(now - day)});
    ask("INSERT OR REPLACE INTO answers VALUES (?, ?, ?, ?)",
        {account.id, question, std::to_string(now), answer});
}

std::string Store::word(const std::string &name, const std::string &otherwise) {
    return ask("SELECT value FROM words WHERE name = ?", {name}).value_or(otherwise);
}

void Store::setWord(const std::string &name, const std::string &value) {
    ask("INSERT OR REPLACE INTO words VALUES (?, ?)", {name, value});
}

} // namespace devserver
