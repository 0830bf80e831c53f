#include "LocalServer/News/NewsRoutes.h"

#include "LocalServer/News/NewsPages.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Bravadon.Config/News/NewsSite.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadata.h"
#include "Tovrask.Localization/LanguageCodes.h"
#include "Tovrask.Localization/LocalizationAsset.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon::Logic;
using Tovrask::Bravadon::Config::NewsPage;
using Tovrask::Localization::LanguageCodes;

namespace
{

Ref<NameSlugPair> MakePair(const std::string& name, const std::string& slug)
{
    const auto pair = New<NameSlugPair>();
    pair->Name = name;
    pair->Slug = slug;
    return pair;
}

Ref<NewsLocalizationMetadata> MakeTranslation(const NewsPage& page, std::string_view language, const std::string& site)
{
    const auto translation = New<NewsLocalizationMetadata>();
    translation->Lang = language;
    translation->Url = site + NewsPages::Path + std::string(language) + "/" + page.id;
    return translation;
}

Ref<NewsMetadata> MakeItem(const NewsPage& page, const std::string& title, const std::string& serverAddress)
{
    const auto item = New<NewsMetadata>();
    item->Id = page.id;
    item->Url = serverAddress + NewsPages::Path + page.id;
    for (const std::string_view language : LanguageCodes::Supported)
        if (language != LanguageCodes::Default)
            item->LocalizedUrls.Add(MakeTranslation(page, language, serverAddress));
    item->UnlockLeague = MakePair(page.tag, page.slug); // The tag can also be a season or a game mode.
    item->Category = MakePair(page.category, page.category);
    item->Editable = New<NewsEditableMetadata>();
    item->Editable->Title = title;
    item->Editable->Display = page.display;
    // The pages have no date of their own. If several pages have the same date, the first one in the feed pops up
    // first.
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
    const auto addPublic = [&](const std::string& path, Routes::Service service)
    { server.routes.Get(path, std::move(service), NoSignature); };
    const auto feedPage = [this](const Request& request)
    { return Html(PagesIn(request.Parameter("language")).WriteFeed(site)); };
    // Developers can choose one of these folders in the game.
    for (const std::string folder : {"/news", "/news-staging", "/news-development"})
    {
        addPublic(folder + "/news.json", std::bind_front(&NewsRoutes::Feed, this));
        addPublic(folder + "/all-leagues/", feedPage);
        addPublic(folder + "/{language}/all-leagues/", feedPage);
    }
    const auto page = [this](const Request& request)
    { return Page(request.Parameter("id"), request.Parameter("language")); };
    addPublic(NewsPages::Path + "{id}", page);
    addPublic(NewsPages::Path + "{language}/{id}", page);
    addPublic("/eula", [this](const Request& request) { return Page("terms", request.Query("lc")); });
    addPublic(
        "/eea/{language}", [this](const Request& request) { return Page("privacy", request.Parameter("language")); });
    addPublic("/news/look.css", [this](const Request&) { return File("web/Look", "text/css"); });
    addPublic("/news/bridge.js", [this](const Request&) { return File("web/Bridge", "text/javascript"); });
    addPublic("/news/font", [this](const Request&) { return File("fonts/Nunito", "font/ttf"); });
    addPublic("/news/sprites/{folder}/{name}", [this](const Request& request)
        { return File("sprites/" + request.Parameter("folder") + "/" + request.Parameter("name"), "image/svg+xml"); });
}

Answer NewsRoutes::Feed(const Request&) const
{
    NewsMetadataPayload feed;
    if (!hasNews)
        return Answer::Json(feed);

    const NewsPages english = PagesIn(LanguageCodes::Default);
    for (const NewsPage& page : site.news)
        feed.News.Add(MakeItem(page, english.Text(page.titleKey), server.address));
    for (const NewsPage& page : site.promos)
        feed.Promos.Add(MakeItem(page, english.Text(page.titleKey), server.address));
    return Answer::Json(feed);
}

NewsPages NewsRoutes::PagesIn(std::string_view languageCode) const
{
    using Texts = Tovrask::Localization::LocalizationAsset;
    const std::string language(LanguageCodes::Parse(languageCode));
    return {language, server.Authored<Texts>("texts/keys"), server.Authored<Texts>("texts/" + language)};
}

Answer NewsRoutes::Page(const std::string& id, std::string_view languageCode) const
{
    for (const std::vector<NewsPage>* pages : {&site.news, &site.promos, &site.otherPages})
        for (const NewsPage& page : *pages)
            if (page.id == id)
                return Html(PagesIn(languageCode).WritePage(page));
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
