#pragma once

#include "LocalServer/GameServer.h"

namespace Tovrask::Bravadon::Config
{
struct NewsSite;
}

namespace LocalServer
{

class NewsPages;

// The game's website: the legal pages, and the news from content/server/News.json. Their style and script come from
// content/web.
class NewsRoutes
{
public:
    explicit NewsRoutes(GameServer& server);

    bool hasNews = true; // if false, the feed is empty

private:
    Answer Feed(const Request& request) const;
    NewsPages PagesIn(std::string_view languageCode) const;
    Answer Page(const std::string& id, std::string_view languageCode) const;
    Answer File(const std::string& guid, std::string contentType) const;

    GameServer& server;
    const Tovrask::Bravadon::Config::NewsSite& site;
};

}
