/*
 * Works out the arithmetic that stands in ( ) in a line of text and puts the results in its place.
 * outAll copies the line and hands each outermost ( ) to out, which first looks for a name that
 * matches as a whole and otherwise lets Reader parse from sum down through product and factor to
 * named. The random state lives in Worked and moves on with each draw, so the order of evaluation
 * decides which value an expression gets. What can't be read ends in a std::runtime_error.
 */
#include "painter/ScenesMath.h"

#include <charconv>
#include <cmath>
#include <cstdio>
#include <numbers>
#include <stdexcept>

namespace painter {

namespace {

// The cast matters: std::isalpha is undefined for negative values, which bytes of UTF-8 text can
// be.
bool isLetter(char letter) {
    return std::isalpha(static_cast<unsigned char>(letter)) || letter == '_';
}

// Three decimals without trailing zeros: 2.5 goes from "2.500" to "2.5", 3 from "3.000" over "3."
// to "3". -0.0001 is rounded to "-0.000" and would be left as "-0".
std::string written(double value) {
    char text[40];
    std::snprintf(text, sizeof text, "%.3f", value);
    std::string number = text;
    number.erase(number.find_last_not_of('0') + 1);
    if (number.back() == '.')
        number.pop_back();
    return number == "-0" ? "0" : number;
}

} // namespace

// The same in every build.
double Worked::any() {
    // An xorshift step. It never leaves zero, so the constructor sets the lowest bit of the seed.
    seed ^= seed << 13;
    seed ^= seed >> 7;
    seed ^= seed << 17;
    // The upper 53 bits are as many as a double holds exactly; the result is at least 0 and below
    // 1.
    return double(seed >> 11) / double(uint64_t(1) << 53);
}

// Eats `rest` from the front while `whole` stays for the message. `rest` must be declared after
// `whole`, from which it starts.
struct Worked::Reader {
    std::string_view whole;
    const Names &names;
    Worked &chance;
    std::string_view rest = whole;

    [[noreturn]] void fail() const {
        throw std::runtime_error("can't work out \"" + std::string(whole) + '"');
    }
    // With nothing but blanks left the search gives npos, and std::min turns that into the whole
    // length.
    void skip() { rest.remove_prefix(std::min(rest.size(), rest.find_first_not_of(' '))); }
    bool take(char letter) {
        skip();
        if (rest.empty() || rest[0] != letter)
            return false;
        rest.remove_prefix(1);
        return true;
    }

    // Works from left to right, so 10-3-2 is 5; product takes its part first, so 2+3*4 is 14.
    double sum() {
        double value = product();
        for (;;) {
            if (take('+'))
                value += product();
            else if (take('-'))
                value -= product();
            else
                return value;
        }
    }
    double product() {
        double value = factor();
        for (;;) {
            if (take('*'))
                value *= factor();
            else if (take('/'))
                value /= factor();
            else if (take('%'))
                value = std::fmod(value, factor());
            else
                return value;
        }
    }
    double factor() {
        if (take('-'))
            return -factor();
        if (take('(')) {
            const double value = sum();
            if (!take(')'))
                fail();
            return value;
        }
        skip();
        // Letters go first, as std::from_chars would also read "inf" and "nan" as numbers.
        if (!rest.empty() && isLetter(rest[0]))
            return named();
        double value = 0;
        const auto [stop, error] = std::from_chars(rest.data(), rest.data() + rest.size(), value);
        if (error != std::errc())
            fail();
        rest.remove_prefix(size_t(stop - rest.data()));
        return value;
    }
    double named() {
        size_t length = 0;
        while (length < rest.size() && (isLetter(rest[length]) || std::isdigit(rest[length])))
            ++length;
        const std::string_view word = rest.substr(0, length);
        // Names given by the caller come before the functions, so one called "sin" would hide sin.
        if (const auto found = names.find(word); found != names.end()) {
            rest.remove_prefix(length);
            double value = 0;
            const std::string &text = found->second;
            if (std::from_chars(text.data(), text.data() + text.size(), value).ec != std::errc())
                throw std::runtime_error(std::string(word) + " is \"" + text + "\", no number");
            return value;
        }
        rest.remove_prefix(length);
        if (!take('('))
            fail();
        // `first` is worked out before `second`, which is 0 without a comma. any(5,9) with a draw
        // of 0.25 gives 5 + 4 * 0.25 = 6.
        const double first = sum(), second = take(',') ? sum() : 0;
        if (!take(')'))
            fail();
        constexpr double Degree = std::numbers::pi / 180;
        if (word == "sin")
            return std::sin(first * Degree);
        if (word == "cos")
            return std::cos(first * Degree);
        if (word == "floor")
            return std::floor(first);
        if (word == "any")
            return first + (second - first) * chance.any();
        fail();
    }
};

std::string Worked::out(std::string_view expression, const Names &names) {
    // Only here may a name stand for text that is no number; within a longer expression it has to
    // be one.
    if (const auto text = names.find(expression); text != names.end())
        return text->second;
    Reader reader{expression, names, *this};
    const double value = reader.sum();
    reader.skip();
    if (!reader.rest.empty())
        reader.fail();
    return written(value);
}

std::string Worked::outAll(std::string_view line, const Names &names) {
    constexpr std::string_view Open = "「", Close = "」";
    std::string made;
    while (!line.empty()) {
        // The marks take several bytes, so they are compared as strings. The closing one is copied
        // by the next rounds, and without it the rest of the line stays as it is.
        if (line.starts_with(Open)) {
            const size_t end = std::min(line.find(Close), line.size());
            made += line.substr(0, end);
            line.remove_prefix(end);
            continue;
        }
        if (line[0] != '(') {
            made += line[0];
            line.remove_prefix(1);
            continue;
        }
        size_t end = 0;
        // Finds the bracket that closes the first: in "(2*(3+1))" the depth goes 1, 2, 1, 0, and
        // out gets "2*(3+1)".
        for (int depth = 0; end < line.size(); ++end) {
            depth += (line[end] == '(') - (line[end] == ')');
            if (depth == 0)
                break;
        }
        if (end == line.size())
            throw std::runtime_error("a ( is not closed");
        made += out(line.substr(1, end - 1), names);
        line.remove_prefix(end + 1);
    }
    return made;
}

} // namespace painter
