#pragma once

#include <string>
#include <unordered_map>

namespace Tovrask::Bravadon::Config
{
struct NewsPage;
struct NewsSite;
}

namespace Tovrask::Localization
{
struct LocalizationAsset;
}

namespace LocalServer
{

// Creates complete HTML pages in one language.
class NewsPages
{
    using TextList = Tovrask::Localization::LocalizationAsset;
    using NewsPage = Tovrask::Bravadon::Config::NewsPage;

public:
    inline static const std::string Path = "/news/pages/";

    NewsPages(std::string language, const TextList& keys, const TextList& texts); // The lists must outlive this object.

    std::string WritePage(const NewsPage& page) const;
    // Returns a page with all news and promotions. The game then shows only the items that are meant for the player.
    std::string WriteFeed(const Tovrask::Bravadon::Config::NewsSite& site) const;

    std::string Text(std::string_view key) const;

private:
    std::string WithTexts(std::string_view html) const;
    std::string Document(const std::string& titleKey, const std::string& body) const;
    std::string Article(const NewsPage& page) const;
    std::string Card(const NewsPage& page, const std::string& link) const;
    std::string Promotion(const NewsPage& page) const;

    const std::string language;
    std::unordered_map<std::string_view, std::string_view> textsByKey;
};

}
