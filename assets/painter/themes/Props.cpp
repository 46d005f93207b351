/*
 * Joins the lists of props into one vector and finds a prop in it by name. Both the vector and the
 * index are built on first use and stay, so the pointers handed out remain valid; an unknown name
 * gives nullptr.
 */
#include "painter/themes/Props.h"

#include <unordered_map>

namespace painter::book {

const std::vector<Prop> &allProps() {
    static const std::vector<Prop> all = [] {
        std::vector<Prop> made;
        for (const auto kind : {animals, people, nature, boats, houses, rides, goods, play, fittings})
            made.insert(made.end(), kind.begin(), kind.end());
        return made;
    }();
    return all;
}

const Prop *findProp(std::string_view name) {
    static const std::unordered_map<std::string_view, const Prop *> byName = [] {
        std::unordered_map<std::string_view, const Prop *> made;
        // emplace() keeps the first entry of a name, so a later list cannot replace a prop from an
        // earlier one.
        for (const Prop &prop : allProps())
            made.emplace(prop.name, &prop);
        return made;
    }();
    const auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second;
}

} // namespace painter::book
