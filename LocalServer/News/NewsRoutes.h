#pragma once

#include "LocalServer/GameServer.h"

namespace Tovrask::Bravadon::Config
{
struct NewsSite;
}

namespace LocalServer
{

// The news feed and its pages, from content/server/News.json. Also /news/pages/terms and /news/pages/privacy.
class NewsRoutes
{
public:
    explicit NewsRoutes(GameServer& server);

private:
    Answer Feed(const Request& request) const;
    Answer Page(const Request& request) const;

    const GameServer& server;
    const Tovrask::Bravadon::Config::NewsSite& site;
};

}
