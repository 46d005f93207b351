/*
 * Sets text with Pango and draws it as cairo outlines, and keeps a store of emoji pictures.
 * measure and write both go through settingOf, which splits the text into lines and shrinks it to
 * fit, so the box measured is the box written, apart from the position. write then builds each
 * line's path with addLine, once for every layer of shadow, outline and letters. Emoji are
 * rendered as bitmaps, cropped, enlarged if needed and shared between threads behind a mutex.
 */
#include "painter/Paint.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <mutex>
#include <pango/pangocairo.h>
#include <stdexcept>
#include <vector>

namespace painter {

namespace {

using Layout = std::unique_ptr<PangoLayout, decltype(&g_object_unref)>;

// Only the named font: what it lacks must fail here, not come out of another font on another machine.
Layout layoutOf(cairo_t *on, std::string_view text, const char *family, PangoWeight weight, double size,
                double spacing) {
    Layout layout(pango_cairo_create_layout(on), g_object_unref);
    PangoContext *context = pango_layout_get_context(layout.get());
    cairo_font_options_t *options = cairo_font_options_create();
    // Without hinting, widths grow evenly with the size, on which the shrinking in settingOf
    // relies.
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    pango_cairo_context_set_font_options(context, options);
    cairo_font_options_destroy(options);
    pango_context_set_language(context, pango_language_from_string("zh-TW"));

    PangoFontDescription *font = pango_font_description_new();
    pango_font_description_set_family(font, family);
    pango_font_description_set_weight(font, weight);
    // An absolute size is in the canvas's own units, not in points.
    pango_font_description_set_absolute_size(font, size * PANGO_SCALE);
    pango_layout_set_font_description(layout.get(), font);
    pango_font_description_free(font);

    PangoAttrList *attributes = pango_attr_list_new();
    // Without fallback a missing character stays an unknown glyph, which the count below finds.
    pango_attr_list_insert(attributes, pango_attr_fallback_new(FALSE));
    if (spacing != 0)
        pango_attr_list_insert(attributes, pango_attr_letter_spacing_new(int(spacing * size * PANGO_SCALE)));
    pango_layout_set_attributes(layout.get(), attributes);
    pango_attr_list_unref(attributes);

    pango_layout_set_text(layout.get(), text.data(), int(text.size()));
    if (pango_layout_get_unknown_glyphs_count(layout.get()) > 0)
        throw std::runtime_error("no glyph in " + std::string(family) + " for \"" + std::string(text) + '"');
    return layout;
}

Layout lineOf(cairo_t *on, std::string_view text, const Letters &letters, double size) {
    // Indexed by the value of letters.weight, so the order must match that enumeration.
    static constexpr PangoWeight weights[] = {PANGO_WEIGHT_NORMAL, PANGO_WEIGHT_MEDIUM, PANGO_WEIGHT_BOLD,
                                              PANGO_WEIGHT_HEAVY};
    return layoutOf(on, text, "Noto Sans CJK TC", weights[int(letters.weight)], size, letters.spacing);
}

// The logical width, which counts advances and spaces, not just ink.
double widthOf(const Layout &layout) {
    PangoRectangle logical;
    pango_layout_get_extents(layout.get(), nullptr, &logical);
    return double(logical.width) / PANGO_SCALE;
}

// Empty text gives one empty line, and a newline at the end gives an empty last one. The parts
// point into `text`, which must outlive them.
std::vector<std::string_view> split(std::string_view text) {
    std::vector<std::string_view> lines;
    for (size_t from = 0; from <= text.size();) {
        const size_t end = std::min(text.find('\n', from), text.size());
        lines.push_back(text.substr(from, end - from));
        from = end + 1;
    }
    return lines;
}

// Cuts UTF-8 before each byte that isn't of the form 10xxxxxx, so 一 stays whole with its three
// bytes.
std::vector<std::string_view> characters(std::string_view text) {
    std::vector<std::string_view> all;
    for (size_t from = 0; from < text.size();) {
        size_t end = from + 1;
        while (end < text.size() && (text[end] & 0xC0) == 0x80)
            ++end;
        all.push_back(text.substr(from, end - from));
        from = end;
    }
    return all;
}

// Letters stand on the line by this part of their size, not by their ink, which would make 一 jump.
constexpr double middleAboveBaseline = 0.365;

struct Setting {
    double size;
    double width; // of the widest line
    std::vector<std::string_view> lines;
};

Setting settingOf(cairo_t *on, std::string_view text, const Letters &letters) {
    Setting set{letters.size, 0, split(text)};
    for (std::string_view line : set.lines)
        set.width = std::max(set.width, widthOf(lineOf(on, line, letters, set.size)) * letters.stretch);
    // A fit of 0 sets no limit. Otherwise the size shrinks in proportion: 125 wide at size 50 with
    // a fit of 100 gives size 40. Letter spacing is a part of the size and shrinks too.
    if (letters.fit > 0 && set.width > letters.fit) {
        set.size *= letters.fit / set.width;
        set.width = letters.fit;
    }
    return set;
}

// Adds one line's outlines to the path. Its middle is at (0, 0).
void addLine(cairo_t *on, std::string_view line, const Letters &letters, double size) {
    const double baseline = middleAboveBaseline * size;
    const auto add = [&](const Layout &layout) {
        // Pango lays out from the top left corner, so the point goes up from the baseline to the
        // layout's top.
        cairo_rel_move_to(on, 0, -double(pango_layout_get_baseline(layout.get())) / PANGO_SCALE);
        pango_cairo_layout_path(on, layout.get());
    };
    const Layout whole = lineOf(on, line, letters, size);
    const double width = widthOf(whole);
    if (letters.arc == 0) {
        // The stretch applies while points are added. Restoring drops the scale but not the path,
        // which isn't part of cairo's saved state.
        cairo_save(on);
        cairo_scale(on, letters.stretch, 1);
        cairo_move_to(on, -width * letters.align, baseline);
        add(whole);
        cairo_restore(on);
        return;
    }
    // The circle whose middle stands `arc` above its ends.
    const double rise = letters.arc, half = width * letters.stretch / 2,
                 radius = (half * half + rise * rise) / (2 * rise);
    double before = -half;
    // Each letter is set on its own, its middle at its distance along the circle, and turned with
    // it. Half a width of 30 and a rise of 10 give the radius (900 + 100) / 20 = 50. A negative
    // arc makes radius and angle negative, which bends the line the other way.
    for (std::string_view letter : characters(line)) {
        const Layout one = lineOf(on, letter, letters, size);
        const double wide = widthOf(one), angle = (before + wide * letters.stretch / 2) / radius;
        cairo_save(on);
        cairo_translate(on, radius * std::sin(angle), radius - radius * std::cos(angle));
        cairo_rotate(on, angle);
        cairo_scale(on, letters.stretch, 1);
        cairo_move_to(on, -wide / 2, baseline);
        add(one);
        cairo_restore(on);
        before += wide * letters.stretch;
    }
}

} // namespace

// Takes the wanted part of the height, but at least 15 as long as that is within 82 percent of it.
// With part 0.5, a height of 40 gives 20, 20 gives 15 and 16 gives 13.12.
double readable(double high, double part) {
    return std::max(high * part, std::min(high * 0.82, 15.0));
}

// The box is relative to the point that write would get. The canvas only lends its context for the
// layout; each thread has its own, as a cairo context can't be used by two at once.
Box measure(std::string_view text, const Letters &letters) {
    static thread_local Canvas scratch(1, 1);
    const Setting set = settingOf(scratch, text, letters);
    const double height = set.size * (1 + letters.leading * double(set.lines.size() - 1));
    return {-set.width * letters.align, -height / 2, set.width, height};
}

Box write(Canvas &on, std::string_view text, Point at, const Letters &letters) {
    const Setting set = settingOf(on, text, letters);
    // Centres the block on the point: two lines with a pitch of 48 start at -24.
    const double pitch = set.size * letters.leading, first = -pitch * double(set.lines.size() - 1) / 2;
    // A stroke lies half inside the letter, so widths are doubled. The edge includes `fat`, or the
    // fattened letters would cover part of the outline.
    const double fat = set.size * letters.fat * 2, edge = set.size * letters.outlineWidth * 2 + fat;

    cairo_save(on);
    cairo_translate(on, at.x, at.y + first);
    // Goes through all lines for one layer before the next begins, so that no line's outline or
    // shadow covers a neighbour's letters.
    const auto eachLine = [&](const auto &draw) {
        cairo_save(on);
        for (std::string_view line : set.lines) {
            cairo_new_path(on);
            addLine(on, line, letters, set.size);
            draw();
            cairo_translate(on, 0, pitch);
        }
        cairo_restore(on);
    };
    if (letters.shadow > 0)
        eachLine([&] {
            const Color dark = letters.outline.a > 0 ? letters.outline : letters.color;
            shadow(on, dark.faded(0.5), letters.shadow,
                   {0, letters.shadow + (letters.outline.a > 0 ? edge / 3 : 0)});
        });
    if (letters.outline.a > 0)
        eachLine([&] { stroke(on, letters.outline, edge); });
    const Color lower = letters.lower.a > 0 ? letters.lower : letters.color;
    eachLine([&] {
        if (fat > 0)
            stroke(on, letters.color, lower, fat);
        fill(on, letters.color, lower);
    });
    cairo_restore(on);
    // The path outlives cairo_restore; without this the last line would join whatever is drawn
    // next.
    cairo_new_path(on);

    const double height = set.size + pitch * double(set.lines.size() - 1);
    return {at.x - set.width * letters.align, at.y - height / 2, set.width, height};
}

// The reference stays valid, since nothing is removed from the map and each canvas has its own
// allocation.
const Canvas &emoji(std::string_view glyph, double high) {
    static std::mutex mutex;
    static std::map<std::string, std::unique_ptr<Canvas>, std::less<>> kept;
    constexpr double fontsOwn = 130;
    // A bitmap may be stretched by a quarter before a larger one is made: 162 still gives 1, 163
    // gives 2. From 4 on it stays at 4.
    const int times = std::clamp(int(std::ceil(high / fontsOwn - 0.25)), 1, 4);
    const std::string name = std::string(glyph) + (times > 1 ? std::to_string(times) : "");
    {
        // Held only for the lookup, because the call to emoji below takes the same mutex and would
        // wait for itself.
        const std::lock_guard lock(mutex);
        if (const auto found = kept.find(name); found != kept.end())
            return *found->second;
    }
    std::unique_ptr<Canvas> made;
    if (times > 1) {
        made = std::make_unique<Canvas>(enlarged(emoji(glyph), times));
    } else {
        // At this size the font's bitmaps come out pixel by pixel.
        Canvas canvas(200, 180, 1);
        const Layout layout = layoutOf(canvas, glyph, "Noto Color Emoji", PANGO_WEIGHT_NORMAL, 109, 0);
        // A sequence the font can't join comes out as several pictures side by side, and so too
        // wide.
        if (widthOf(layout) > 190)
            throw std::runtime_error("the emoji font has no single picture for \"" + std::string(glyph) +
                                     '"');
        cairo_move_to(canvas, 20, 10);
        pango_cairo_show_layout(canvas, layout.get());
        made = std::make_unique<Canvas>(cropped(canvas));
    }
    const std::lock_guard lock(mutex);
    // If another thread was faster, its canvas stays and this one is dropped, so references
    // already given out remain good.
    return *kept.try_emplace(name, std::move(made)).first->second;
}

} // namespace painter
