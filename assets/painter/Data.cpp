/*
 * A .json or .tsv becomes one tree of nodes, which callers walk through Data, a light handle with
 * a share in the table, a pointer to a node, and the name and line for messages. The tree is
 * complete before the first handle exists; afterwards only the read marks change. Making a handle
 * for a node marks it, so refuseUnread has to come after all lookups. A lookup that finds nothing
 * gives a handle without a node, and the getter called on it decides between a fallback and an
 * error.
 */
#include "painter/Data.h"

#include "painter/Files.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <rapidjson/error/en.h>
#include <rapidjson/reader.h>
#include <sstream>
#include <stdexcept>

namespace painter {

// Elements of a list and rows of a .tsv have an empty name. Children lie by value in their
// parent's vector, so a pointer to one holds only as long as that vector doesn't grow.
struct Data::Node {
    std::string name;
    int line = 0;
    Kind kind = Kind::Text;
    std::string text; // of a number, too
    std::vector<Node> inside;
    // Set through const handles and without a lock, so one table belongs to one thread at a time.
    mutable bool read = false;
};

struct Data::Table {
    std::string file;
    Node all;

    [[noreturn]] void refuse(int line, const std::string &why) const {
        throw std::runtime_error(file + (line ? ":" + std::to_string(line) : "") + ": " + why);
    }
};

// Hears the parts of a .json one after another and puts them into their places.
class Data::JsonReader : public rapidjson::BaseReaderHandler<rapidjson::UTF8<>, Data::JsonReader> {
public:
    JsonReader(Table &table, const std::string &text)
        : mTable(table)
        , mText(text)
        , mStream(text.c_str()) {
        // The stack leads from the root to the innermost open group. The document's own value
        // lands as the first child of `all`, and Data::read lifts it out.
        mOpen.push_back(&table.all);
    }

    void read() {
        rapidjson::Reader reader;
        // Numbers stay as written, so messages can quote them; fraction() converts them when
        // asked.
        reader.Parse<rapidjson::kParseNumbersAsStringsFlag>(mStream, *this);
        if (reader.HasParseError())
            mTable.refuse(lineAt(reader.GetErrorOffset()), GetParseError_En(reader.GetParseErrorCode()));
    }

    // The same sign as in a .tsv, so operator[] treats both as absent.
    bool Default() { return take(Kind::Text, "-"); } // null
    bool Bool(bool value) { return take(Kind::Number, value ? "1" : "0"); }
    bool RawNumber(const char *text, rapidjson::SizeType size, bool) {
        return take(Kind::Number, {text, size});
    }
    bool String(const char *text, rapidjson::SizeType size, bool) { return take(Kind::Text, {text, size}); }
    bool StartObject() { return open(Kind::Members); }
    bool StartArray() { return open(Kind::List); }
    bool EndObject(rapidjson::SizeType) { return close(); }
    bool EndArray(rapidjson::SizeType) { return close(); }
    bool Key(const char *text, rapidjson::SizeType size, bool) {
        mName.assign(text, size);
        // A key joins the group only together with its value, so this sees just the earlier ones.
        if (std::ranges::count(mOpen.back()->inside, mName, &Node::name))
            mTable.refuse(lineAt(mStream.Tell()), mName + " stands there twice");
        return true;
    }

private:
    int lineAt(size_t place) const {
        return 1 + int(std::count(mText.begin(), mText.begin() + std::ptrdiff_t(place), '\n'));
    }
    bool take(Kind kind, std::string text) {
        // The exchange empties mName, so the elements of a list don't inherit its key: {"a": [1,
        // 2]} gives a list named a with two nameless children.
        mOpen.back()->inside.push_back(
            {std::exchange(mName, {}), lineAt(mStream.Tell()), kind, std::move(text), {}});
        return true;
    }
    bool open(Kind kind) {
        take(kind, "");
        // This pointer stays good because the parent gets no further child until this one is
        // closed and popped.
        mOpen.push_back(&mOpen.back()->inside.back());
        return true;
    }
    bool close() {
        mOpen.pop_back();
        return true;
    }

    Table &mTable;
    const std::string &mText;
    rapidjson::StringStream mStream;
    std::vector<Node *> mOpen;
    std::string mName;
};

namespace {

// Empty words in the middle are kept, but a tab at the very end adds none.
std::vector<std::string> wordsOf(const std::string &line) {
    std::vector<std::string> words;
    std::istringstream in(line);
    for (std::string word; std::getline(in, word, '\t');)
        words.push_back(word);
    return words;
}

// But for a letter or two, as when a finger slips.
bool isAlike(std::string_view a, std::string_view b) {
    if (a.size() > b.size())
        std::swap(a, b);
    // What both share in front and behind is cut off, and at most 2 letters may remain of the
    // longer one. "rubis" and "rubies" share "rubi" and then "s", which leaves "e": alike. "goal"
    // and "gaol" leave "oa" and "ao": alike as well.
    const size_t front = size_t(std::ranges::mismatch(a, b).in1 - a.begin());
    a.remove_prefix(front), b.remove_prefix(front);
    while (!a.empty() && a.back() == b.back())
        a.remove_suffix(1), b.remove_suffix(1);
    return b.size() <= 2;
}

} // namespace

Data Data::read(const std::filesystem::path &file) {
    const auto table = std::make_shared<Table>();
    table->file = file.filename();
    const std::string text = readFile(file);
    // readFile gives nothing for an empty file too, so both cases end here.
    if (text.empty())
        table->refuse(0, "can't be read");
    if (file.extension() == ".json") {
        JsonReader(*table, text).read();
        // The child is moved into a temporary first, because the assignment replaces the very
        // vector it lies in.
        table->all = Node(std::move(table->all.inside.front()));
    } else {
        table->all = {"", 1, Kind::List, "", {}};
        std::vector<std::string> columns;
        std::istringstream lines(text);
        int number = 0;
        for (std::string line; std::getline(lines, line);) {
            // Remarks and empty lines count as well, so that messages name the line an editor
            // shows.
            ++number;
            if (line.empty() || line[0] == '#')
                continue;
            const std::vector<std::string> words = wordsOf(line);
            if (columns.empty()) {
                columns = words;
                continue;
            }
            // A shorter row is fine, its last columns are simply missing; a longer one would reach
            // past the end of `columns`.
            if (words.size() > columns.size())
                table->refuse(number, "there is no column for " + words.back());
            Node &row = table->all.inside.emplace_back(Node{"", number, Kind::Members, "", {}});
            for (size_t i = 0; i < words.size(); ++i)
                row.inside.push_back({columns[i], number, Kind::Text, words[i], {}});
        }
    }
    return {table, &table->all, "", 0};
}

Data::Data(std::shared_ptr<const Table> table, const Node *node, std::string name, int line)
    : mTable(std::move(table))
    , mNode(node)
    , mName(std::move(name))
    , mLine(line) {
    if (mNode)
        mNode->read = true;
}

Data Data::at(const Node &node) const {
    // An element without a name goes by that of its list, so a bad entry of "goals" is reported as
    // "goals" with its own line.
    return {mTable, &node, node.name.empty() ? mName : node.name, node.line};
}

void Data::refuse(const std::string &why) const {
    mTable->refuse(mLine, mName.empty() ? why : mName + " " + why);
}

void Data::refuseMissing() const {
    // A neighbour nobody has asked for and that is spelt nearly the same is probably the one
    // meant, so the message points to its line. Names already read are known to be right and are
    // passed over.
    for (const Node &other : mGroup->inside)
        if (!other.read && isAlike(other.name, mName))
            mTable->refuse(other.line, other.name + " is unknown, and " + mName + " is missing");
    refuse("is missing");
}

const Data::Node &Data::wanted(Kind kind, const char *what) const {
    if (!mNode)
        refuseMissing();
    if (mNode->kind != kind)
        refuse(std::string("is no ") + what);
    return *mNode;
}

Data Data::operator[](std::string_view name) const {
    const Node &row = wanted(Kind::Members, "group of words");
    const auto found = std::ranges::find(row.inside, name, &Node::name);
    if (found != row.inside.end()) {
        // The handle is made before looking for "-", so that such a value counts as read and
        // refuseUnread doesn't complain about it.
        const Data value = at(*found);
        if (found->kind != Kind::Text || found->text != "-")
            return value;
    }
    Data missing(mTable, nullptr, std::string(name), mLine);
    // Kept for refuseMissing, which searches the group for a similar name.
    missing.mGroup = &row;
    return missing;
}

double Data::fraction(std::optional<double> otherwise) const {
    if (!mNode && otherwise)
        return *otherwise;
    // A .tsv doesn't tell numbers from words.
    const Node &node = wanted(mNode && mNode->kind == Kind::Text ? Kind::Text : Kind::Number, "number");
    double number = 0;
    const char *const end = node.text.data() + node.text.size();
    // All of the text must be used up, so "12a" is refused. Empty text needs its own check,
    // because there the parser stops at the end as well.
    if (std::from_chars(node.text.data(), end, number).ptr != end || node.text.empty())
        refuse("is no number: " + node.text);
    return number;
}

int Data::number(std::optional<int> otherwise) const {
    // Keeps the cast below within the range of an int.
    constexpr double most = 1'000'000'000;
    const double number = fraction(otherwise ? std::optional<double>(*otherwise) : std::nullopt);
    if (number != std::floor(number) || std::abs(number) > most)
        refuse("is no whole number: " + mNode->text);
    return int(number);
}

int Data::amount(std::optional<int> otherwise) const {
    const int number = this->number(otherwise);
    // Only a written value is checked, so a caller may pass a negative `otherwise` to recognise a
    // missing one.
    if (mNode && number < 0)
        refuse("is below 0: " + mNode->text);
    return number;
}

std::string Data::text(std::optional<std::string> otherwise) const {
    return !mNode && otherwise ? *otherwise : wanted(Kind::Text, "text").text;
}

bool Data::isList() const {
    return mNode && mNode->kind == Kind::List;
}

std::vector<Data> Data::list(size_t count) const {
    std::vector<Data> elements;
    for (const Node &element : wanted(Kind::List, "list").inside)
        elements.push_back(at(element));
    if (count && elements.size() != count)
        refuse("has " + std::to_string(elements.size()) + " of " + std::to_string(count));
    return elements;
}

std::vector<std::pair<std::string, Data>> Data::members() const {
    std::vector<std::pair<std::string, Data>> members;
    for (const Node &member : wanted(Kind::Members, "group of words").inside)
        if (!member.name.starts_with("//"))
            members.emplace_back(member.name, at(member));
    return members;
}

void Data::refuseUnread() const {
    for (const Node &inner : mNode->inside) {
        if (inner.name.starts_with("//"))
            continue;
        // This must come before at(), which sets the mark. An unknown group is thus reported by
        // its own name and not by its first member.
        if (!inner.read)
            mTable->refuse(inner.line, "nobody knows " + (inner.name.empty() ? inner.text : inner.name));
        at(inner).refuseUnread();
    }
}

void Data::refuseUnlike(const Data &other) const {
    const std::string there = " in line " + std::to_string(other.mLine);
    // Going through the members marks them as read in both rows, so a later refuseUnread finds
    // nothing at this level.
    for (const auto &[name, value] : members())
        if (const Data its = other[name]; !its)
            value.refuse("is missing" + there);
        else if (its.mNode->kind != value.mNode->kind)
            value.refuse("is of another kind than" + there);
    for (const auto &[name, value] : other.members())
        if (!(*this)[name])
            mTable->refuse(mLine, name + " is missing, but stands" + there);
}

} // namespace painter
