#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

struct NewsPage
{
    std::string id;
    std::string titleKey;
    std::string summaryKey;
    AssetReference picture;
    std::string color;                   // behind the picture
    std::vector<std::string> paragraphs; // HTML, where "{news.guide.intro}" is the place of a text

    // For the feed and the button.
    std::string tag = "all"; // Or the league, season or mode from which on players see it.
    std::string slug;        // "game-guide" makes it the guide.
    std::string category;    // for analytics; "release-notes" also opens it by itself
    // So do "pop-up" and "both". The feed has promos only with "carousel" or "both".
    std::string display = "feed";
    std::string buttonKey;
    std::string action; // what the button does
    std::string value;  // of the action: a reward, an offer, an address or a section of the shop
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
