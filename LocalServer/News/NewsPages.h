#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct NewsPage;
struct NewsSite;
}

namespace LocalServer
{

inline const std::string NewsPagesPath = "/news/pages/";

// Whole documents. What authors wrote is HTML already.
std::string WriteNewsPage(const Tovrask::Bravadon::Config::NewsPage& page);
std::string WriteNewsFeed(const Tovrask::Bravadon::Config::NewsSite& site); // The game says which items it shows.

}
