#include "LocalServer/News/NewsRoutes.h"

#include "Tovrask.Bravadon.Config/News/NewsSite.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadata.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon::Logic;
using Tovrask::Bravadon::Config::NewsPage;

namespace
{

const std::string PagesPath = "/news/pages/";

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
    item->Url = serverAddress + PagesPath + page.id;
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

// Authors write HTML.
std::string ToHtml(const NewsPage& page)
{
    std::string html = Format("<!DOCTYPE html>\n<meta charset=\"utf-8\">\n"
                              "<meta name=\"viewport\" content=\"width=device-width\">\n"
                              "<title>{0}</title>\n<h1>{0}</h1>\n",
        page.title);
    for (const std::string& paragraph : page.paragraphs)
        html += "<p>" + paragraph + "</p>\n";
    return html;
}

}

NewsRoutes::NewsRoutes(GameServer& server)
    : server(server), site(server.Authored<Tovrask::Bravadon::Config::NewsSite>("server/News"))
{
    server.routes.Get("/news/news.json", std::bind_front(&NewsRoutes::Feed, this), NoSignature);
    server.routes.Get(PagesPath + "{id}", std::bind_front(&NewsRoutes::Page, this), NoSignature);
}

Answer NewsRoutes::Feed(const Request&) const
{
    NewsMetadataPayload feed;
    for (const NewsPage& page : site.news)
        feed.News.Add(MakeItem(page, server.address));
    for (const NewsPage& page : site.promos)
        feed.Promos.Add(MakeItem(page, server.address));
    return Answer::Json(feed);
}

Answer NewsRoutes::Page(const Request& request) const
{
    for (const std::vector<NewsPage>* pages : {&site.news, &site.promos, &site.otherPages})
        for (const NewsPage& page : *pages)
            if (page.id == request.Parameter("id"))
                return {.body = ToHtml(page), .contentType = "text/html; charset=utf-8"};
    return {.status = 404};
}

}
