#pragma once

// The way from the icon on the phone to the map, told here alone. A scene on it only says that it is over.
namespace wayIn {
void begin();      // the logos
void afterLogos(); // whoever has logged in before goes on to the title
void afterLogin(); // the story, once, or the title
void afterTitle();
} // namespace wayIn
