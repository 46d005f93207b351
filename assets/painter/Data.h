#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace painter {

// A value of a table that people write: of a .json, or of a .tsv, which is a list of rows whose words go by
// the names of their columns; "-" says that there is none. What a reader asks for is all there is to a
// table's form: he is told at once, with file and line, what is missing or of another kind, and at the end
// what he has never heard of. What is named with // at its front is a remark.
//
//     const Data table = Data::read(folder / "shop.tsv");
//     for (const Data &row : table.list())
//         prices[row["shop_id"].number()] = row["rubies"].number(0); // there may be none
//     table.refuseUnread();
class Data {
public:
    static Data read(const std::filesystem::path &file);

    Data operator[](std::string_view name) const;
    explicit operator bool() const { return mNode; } // it stands there
    bool isList() const;

    // Whole, whole and not below 0, a fraction, words. Without `otherwise` it must be there.
    int number(std::optional<int> otherwise = {}) const;
    int amount(std::optional<int> otherwise = {}) const;
    double fraction(std::optional<double> otherwise = {}) const;
    std::string text(std::optional<std::string> otherwise = {}) const;

    std::vector<Data> list(size_t count = 0) const; // 0: any
    std::vector<std::pair<std::string, Data>> members() const;

    // All throw std::runtime_error: "modes.json:27: goal is missing"
    void refuseUnread() const;
    void refuseUnlike(const Data &other) const; // of two rows: another name, or another kind of value
    [[noreturn]] void refuse(const std::string &why) const;

private:
    struct Node;
    struct Table;
    class JsonReader;
    enum class Kind { Number, Text, List, Members };
    Data(std::shared_ptr<const Table> table, const Node *node, std::string name, int line);
    Data at(const Node &node) const;
    const Node &wanted(Kind kind, const char *what) const;
    [[noreturn]] void refuseMissing() const;

    std::shared_ptr<const Table> mTable;
    const Node *mNode = nullptr;
    std::string mName; // what was asked for
    int mLine = 0;
    const Node *mGroup = nullptr; // in which it is missing
};

} // namespace painter
