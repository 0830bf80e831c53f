#include "LocalServer/News/NewsPages.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/News/NewsSite.h"
#include "Tovrask.Bravadon.Logic/News/NewsActions.h"

namespace LocalServer
{

using Base::Format;
using Tovrask::Bravadon::Config::NewsPage;
using namespace Tovrask::Bravadon::Logic;

namespace
{

std::string Document(const std::string& title, const std::string& body)
{
    return Format(R"(<!DOCTYPE html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>{0}</title>
<link rel="stylesheet" href="/news/look.css">
<script src="/news/bridge.js"></script>
<body>
{1})",
        title, body);
}

std::string Picture(const NewsPage& page)
{
    return Format(R"(<img src="/news/{0}" alt="">)", page.picture.RuntimeKey());
}

std::string Article(const NewsPage& page)
{
    std::string html =
        Format(R"(<article id="{0}"><header class="stage" style="--color: {1}">{2}<h1>{3}</h1></header>)", page.id,
            page.color, Picture(page), page.title);
    for (const std::string& paragraph : page.paragraphs)
        html += paragraph.starts_with('<') ? paragraph : "<p>" + paragraph + "</p>";
    if (!page.action.empty())
        html +=
            Format(R"(<button data-action="{0}" data-value="{1}">{2}</button>)", page.action, page.value, page.button);
    return html + "</article>\n";
}

// The game opens it on a screen of its own.
std::string LinkThroughGame(const NewsPage& page)
{
    return Format(
        R"(href="{0}" data-action="{1}" data-value="{0}")", NewsPagesPath + page.id, NewsActionTypes::OpenUrl);
}

std::string Card(const NewsPage& page, const std::string& link)
{
    return Format(R"(<a class="card" {0}><div class="stage" style="--color: {1}">{2}</div>)"
                  R"(<div><h3>{3}</h3><p>{4}</p></div><span class="new" hidden>NEW</span></a>)",
        link, page.color, Picture(page), page.title, page.summary);
}

std::string Promotion(const NewsPage& page)
{
    return Format(R"(<a class="stage" style="--color: {0}" data-id="{1}" data-offer="{2}" {3} hidden>)"
                  R"({4}<h3>{5}</h3><span class="new" hidden>NEW</span></a>)",
        page.color, page.id, page.action == NewsActionTypes::OpenSpecialOffer ? page.value : "", LinkThroughGame(page),
        Picture(page), page.title);
}

}

std::string WriteNewsPage(const NewsPage& page) { return Document(page.title, Article(page)); }

std::string WriteNewsFeed(const Tovrask::Bravadon::Config::NewsSite& site)
{
    std::string promotions;
    for (const NewsPage& page : site.promos)
        promotions += Promotion(page);

    std::string guide;
    std::string cards;
    std::string articles;
    for (const NewsPage& page : site.news)
    {
        if (page.slug == NewsMetadataPayload::GameGuideSlug)
        {
            guide = Card(page, LinkThroughGame(page));
            continue;
        }
        cards += Card(page, Format(R"(href="#{0}" data-id="{0}" hidden)", page.id));
        articles += Article(page);
    }
    return Document("News", Format(R"(<main id="feed"><nav id="promos">{0}</nav><h2>Latest</h2>{1}{2}</main>{3})",
                                promotions, cards, guide, articles));
}

}
