#pragma once

#include <set>
#include <string>
#include <typeinfo>

// "ShopLayer", without its namespace.
std::string className(const std::type_info &kind);

// All pages, popups and games that this program can show, by the names of their classes; not those that
// others only build upon. Its own table of symbols tells, so nobody keeps a list. A program without one tells
// nothing.
std::set<std::string> allScreens();
