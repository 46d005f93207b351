/*
 * Reads JSON through small handles into one parsed document. parse() builds the document, and
 * operator[], list() and members() give handles that share its ownership, so a handle stays valid
 * after the one it came from is gone. Something missing yields an empty handle, which can be asked
 * further without a check.
 */
#include "core/Json.h"

#include <rapidjson/document.h>

#include <algorithm>
#include <cmath>
#include <limits>

using Value = rapidjson::Value;

// A JSON null is kept as nullptr and so reads like a missing member.
Json::Json(std::shared_ptr<const void> document, const void *value)
    : mDocument(std::move(document))
    , mValue(value && !static_cast<const Value *>(value)->IsNull() ? value : nullptr) {}

Json Json::parse(std::string_view text) {
    const auto document = std::make_shared<rapidjson::Document>();
    // Deep nesting must not use up the stack.
    document->Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size());
    return document->HasParseError() ? Json() : Json(document, static_cast<const Value *>(document.get()));
}

Json Json::operator[](std::string_view member) const {
    const auto *value = static_cast<const Value *>(mValue);
    if (!value || !value->IsObject())
        return {};
    // StringRef borrows the name with its length, so it needs no closing zero.
    const auto found =
        value->FindMember(Value(rapidjson::StringRef(member.data(), rapidjson::SizeType(member.size()))));
    return found == value->MemberEnd() ? Json() : Json(mDocument, &found->value);
}

int Json::number(int otherwise) const {
    const int64_t number = bigNumber(otherwise);
    // Too large a value stops at the limit: 3000000000 gives 2147483647.
    return int(std::clamp<int64_t>(number, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

int64_t Json::bigNumber(int64_t otherwise) const {
    const auto *value = static_cast<const Value *>(mValue);
    if (!value)
        return otherwise;
    if (value->IsInt64())
        return value->GetInt64();
    // A text without leading digits gives 0, not otherwise: "12a" is 12, "a" is 0.
    if (value->IsString())
        return std::strtoll(value->GetString(), nullptr, 10);
    if (value->IsNumber()) {
        // Lies below the int64_t limit, because converting a double beyond it is undefined.
        constexpr double Most = 9e18;
        return int64_t(std::clamp(value->GetDouble(), -Most, Most));
    }
    // True is 1; false, lists and objects are 0.
    return value->IsTrue();
}

int Json::integer(int otherwise) const {
    const auto *value = static_cast<const Value *>(mValue);
    // Even 2.0 gives 0, as it is stored as a double. Texts still go through number().
    return value && value->IsNumber() && !value->IsInt() ? 0 : number(otherwise);
}

double Json::fraction(double otherwise) const {
    const auto *value = static_cast<const Value *>(mValue);
    if (!value)
        return otherwise;
    if (value->IsNumber())
        return value->GetDouble();
    const double number = value->IsString() ? std::strtod(value->GetString(), nullptr) : 0;
    // strtod also accepts "inf" and "nan"; these give otherwise.
    return std::isfinite(number) ? number : otherwise;
}

std::string Json::text(std::string_view otherwise) const {
    const auto *value = static_cast<const Value *>(mValue);
    if (value && value->IsString())
        return {value->GetString(), value->GetStringLength()};
    // Fractions lose their decimals: 2.7 becomes "2".
    return value && value->IsNumber() ? std::to_string(bigNumber()) : std::string(otherwise);
}

std::vector<Json> Json::list() const {
    std::vector<Json> elements;
    const auto *value = static_cast<const Value *>(mValue);
    if (value && value->IsArray())
        for (const Value &element : value->GetArray())
            elements.push_back(Json(mDocument, &element));
    return elements;
}

std::vector<std::pair<std::string, Json>> Json::members() const {
    std::vector<std::pair<std::string, Json>> members;
    const auto *value = static_cast<const Value *>(mValue);
    if (value && value->IsObject())
        for (const auto &member : value->GetObject())
            members.emplace_back(member.name.GetString(), Json(mDocument, &member.value));
    return members;
}
