#pragma once

#include <string>
#include <string_view>

namespace painter {

// The same picture in fewer bytes, WebP again. Where it saves much and nobody sees it, some of the picture is
// lost, unless it has to stay exact.
std::string slim(std::string_view webp, bool exact);

} // namespace painter
