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
    std::vector<std::string> paragraphs; // HTML; "{news.guide.intro}" is replaced by the text with this key

    // Settings for the feed and for the page's button.
    std::string tag = "all"; // "all", or the league, season or game mode that a player must have reached
    std::string slug;        // "game-guide" marks the page as the game guide
    std::string category;    // for analytics; a page with "release-notes" also opens by itself
    // With "pop-up" or "both", the page opens by itself. A promotion is in the feed only with "carousel" or "both".
    std::string display = "feed";
    std::string buttonKey;
    std::string action; // what the button does
    std::string value;  // the action's argument: a reward, an offer, an address or a section of the shop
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
