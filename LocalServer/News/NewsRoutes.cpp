#include "LocalServer/News/NewsRoutes.h"

#include "LocalServer/News/NewsPages.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Bravadon.Config/News/NewsSite.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadata.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon::Logic;
using Tovrask::Bravadon::Config::NewsPage;

namespace
{

Ref<NameSlugPair> MakePair(const std::string& name, const std::string& slug)
{
    const auto pair = New<NameSlugPair>();
    pair->Name = name;
    pair->Slug = slug;
    return pair;
}

Ref<NewsMetadata> MakeItem(const NewsPage& page, const std::string& serverAddress)
{
    const auto item = New<NewsMetadata>();
    item->Id = page.id;
    item->Url = serverAddress + NewsPagesPath + page.id;
    item->UnlockLeague = MakePair(page.tag, page.slug);
    item->Category = MakePair(page.category, page.category);
    item->Editable = New<NewsEditableMetadata>();
    item->Editable->Title = page.title;
    item->Editable->Display = page.display;
    item->Editable->PublishDate = DateTime::UtcNow().Date();
    item->Action = New<ActionMetadata>();
    item->Action->Action = page.action;
    item->Action->Payload = New<PayloadMetadata>();
    item->Action->Payload->Value = page.value;
    return item;
}

Answer Html(std::string document) { return {.body = std::move(document), .contentType = "text/html; charset=utf-8"}; }
}

NewsRoutes::NewsRoutes(GameServer& server)
    : server(server), site(server.Authored<Tovrask::Bravadon::Config::NewsSite>("server/News"))
{
    const auto offer = [&](const std::string& path, Routes::Service service)
    { server.routes.Get(path, std::move(service), NoSignature); };
    for (const std::string folder : {"/news", "/news-staging", "/news-development"}) // Developers choose one.
    {
        offer(folder + "/news.json", std::bind_front(&NewsRoutes::Feed, this));
        offer(folder + "/all-leagues/", [this](const Request&) { return Html(WriteNewsFeed(site)); });
        offer(folder + "/{language}/all-leagues/", [this](const Request&) { return Html(WriteNewsFeed(site)); });
    }
    offer(NewsPagesPath + "{id}", [this](const Request& request) { return Page(request.Parameter("id")); });
    offer("/eula", [this](const Request&) { return Page("terms"); });
    offer("/eea/{language}", [this](const Request&) { return Page("privacy"); });
    offer("/news/look.css", [this](const Request&) { return File("web/Look", "text/css"); });
    offer("/news/bridge.js", [this](const Request&) { return File("web/Bridge", "text/javascript"); });
    offer("/news/font", [this](const Request&) { return File("fonts/Nunito", "font/ttf"); });
    offer("/news/sprites/{folder}/{name}", [this](const Request& request)
        { return File("sprites/" + request.Parameter("folder") + "/" + request.Parameter("name"), "image/svg+xml"); });
}

Answer NewsRoutes::Feed(const Request&) const
{
    NewsMetadataPayload feed;
    if (!hasNews)
        return Answer::Json(feed);

    for (const NewsPage& page : site.news)
        feed.News.Add(MakeItem(page, server.address));
    for (const NewsPage& page : site.promos)
        feed.Promos.Add(MakeItem(page, server.address));
    return Answer::Json(feed);
}

Answer NewsRoutes::Page(const std::string& id) const
{
    for (const std::vector<NewsPage>* pages : {&site.news, &site.promos, &site.otherPages})
        for (const NewsPage& page : *pages)
            if (page.id == id)
                return Html(WriteNewsPage(page));
    return {.status = 404};
}

Answer NewsRoutes::File(const std::string& guid, std::string contentType) const
{
    try
    {
        return {.body = server.Authored<Tovrask::AssetBundles::PackedFile>(guid).Read(),
            .contentType = std::move(contentType)};
    }
    catch (const Exception& error)
    {
        return {.body = error.Message(), .status = 404, .contentType = "text/plain"};
    }
}
}
