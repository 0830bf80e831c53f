#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct NewsPage
{
    std::string id;
    std::string title;
    std::vector<std::string> paragraphs;

    // For its entry in the feed.
    std::string tag = "all"; // Or the league, season or mode from which on players see it.
    std::string slug;
    std::string category;
    std::string display = "feed";
    std::string action; // Of its button, with
    std::string value;  // a reward, an offer or a section of the shop.
    STRUCT_TYPE
};

// The web pages that the local server offers.
struct NewsSite : Record
{
    std::vector<NewsPage> news;
    std::vector<NewsPage> promos;
    std::vector<NewsPage> otherPages; // Not in the feed.
    RECORD_TYPE
};
}
