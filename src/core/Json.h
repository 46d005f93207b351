#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// A value from a table or from the server, read with patience: what is missing or of another kind gives what
// the reader says, by itself nothing. A number may come as a text.
//
//     for (const Json &row : answer["shiplist"].list())
//         ships[row["ship_id"].number()].is_have = row["is_have"].number();
class Json {
public:
    Json() = default;
    static Json parse(std::string_view text); // nothing when it can't be read

    explicit operator bool() const { return mValue; } // there is something
    Json operator[](std::string_view member) const;

    int number(int otherwise = 0) const;
    int64_t bigNumber(int64_t otherwise = 0) const;
    int integer(int otherwise = 0) const; // strictly: a fraction, and what an int can't hold, is 0
    double fraction(double otherwise = 0) const;
    std::string text(std::string_view otherwise = {}) const; // a number as its digits

    std::vector<Json> list() const;
    std::vector<std::pair<std::string, Json>> members() const; // of an object whose names tell something

private:
    Json(std::shared_ptr<const void> document, const void *value);

    std::shared_ptr<const void> mDocument;
    const void *mValue = nullptr;
};
