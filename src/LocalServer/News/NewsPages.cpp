#include "LocalServer/News/NewsPages.h"

#include "Base/Format.h"
#include "Host.Qt/Text/WordBreaks.h"
#include "Tovrask.Bravadon.Config/News/NewsSite.h"
#include "Tovrask.Bravadon.Logic/News/NewsActions.h"
#include "Tovrask.Localization/LocalizationAsset.h"

namespace LocalServer
{

using Base::Format;
using Tovrask::Bravadon::Config::NewsPage;
using namespace Tovrask::Bravadon::Logic;

namespace
{

std::string Picture(const NewsPage& page)
{
    return Format(R"(<img src="/news/{0}" alt="">)", page.picture.RuntimeKey());
}

// Returns the attributes of a link that the game opens on a separate screen.
std::string LinkThroughGame(const NewsPage& page)
{
    return Format(
        R"(href="{0}" data-action="{1}" data-value="{0}")", NewsPages::Path + page.id, NewsActionTypes::OpenUrl);
}

}

NewsPages::NewsPages(std::string language, const TextList& keys, const TextList& texts) : language(std::move(language))
{
    for (size_t i = 0; i < keys.Values().size(); i++)
        textsByKey.emplace(keys.Values()[i], texts.Values().at(i));
}

std::string NewsPages::WritePage(const NewsPage& page) const { return Document(page.titleKey, Article(page)); }

std::string NewsPages::WriteFeed(const Tovrask::Bravadon::Config::NewsSite& site) const
{
    std::string promotions;
    for (const NewsPage& page : site.promos)
        promotions += Promotion(page);

    std::string guide;
    std::string cards;
    std::string articles;
    for (const NewsPage& page : site.news)
    {
        // The guide has a screen of its own, so the feed only contains a link to it.
        if (page.slug == NewsMetadataPayload::GameGuideSlug)
        {
            guide = Card(page, LinkThroughGame(page));
            continue;
        }
        cards += Card(page, Format(R"(href="#{0}" data-id="{0}" hidden)", page.id));
        articles += Article(page);
    }
    return Document("options.news", Format(R"(<main id="feed"><nav id="promos">{0}</nav><h2>{1}</h2>{2}{3}</main>{4})",
                                        promotions, Text("news.latest"), cards, guide, articles));
}

std::string NewsPages::Text(std::string_view key) const
{
    const auto found = textsByKey.find(key);
    const std::string_view keyOrText = found == textsByKey.end() ? key : found->second; // An unknown key stays visible.
    const auto text = QString::fromUtf8(keyOrText);
    // A browser would break lines within Chinese, Japanese and Korean words.
    return Host::JoinAt(Host::FindPlacesInWords(text), text).toStdString();
}

// Replaces each key in braces, such as {news.latest}, with its text.
std::string NewsPages::WithTexts(std::string_view html) const
{
    std::string filled;
    for (size_t start = html.find('{'); start != html.npos; start = html.find('{'))
    {
        const size_t end = std::min(html.find('}', start), html.size()); // A key without '}' extends to the end.
        filled += html.substr(0, start);
        filled += Text(html.substr(start + 1, end - start - 1));
        html.remove_prefix(std::min(end + 1, html.size()));
    }
    return filled + std::string(html);
}

std::string NewsPages::Document(const std::string& titleKey, const std::string& body) const
{
    return Format(R"(<!DOCTYPE html>
<html lang="{0}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, maximum-scale=1">
<title>{1}</title>
<link rel="stylesheet" href="/news/look.css">
<script src="/news/bridge.js"></script>
<body>
{2})",
        language, Text(titleKey), body);
}

std::string NewsPages::Article(const NewsPage& page) const
{
    std::string html =
        Format(R"(<article id="{0}"><header class="stage" style="--color: {1}">{2}<h1>{3}</h1></header>)", page.id,
            page.color, Picture(page), Text(page.titleKey));
    for (const std::string& paragraph : page.paragraphs)
    {
        const bool isHtml = paragraph.starts_with('<'); // such as a list
        html += WithTexts(isHtml ? paragraph : "<p>" + paragraph + "</p>");
    }
    if (!page.action.empty())
        html += Format(R"(<button data-action="{0}" data-value="{1}" data-claimed="{2}">{3}</button>)", page.action,
            page.value, Text("news.claimed"), Text(page.buttonKey));
    return html + "</article>\n";
}

std::string NewsPages::Card(const NewsPage& page, const std::string& link) const
{
    return Format(R"(<a class="card" {0}><div class="stage" style="--color: {1}">{2}</div>)"
                  R"(<div><h3>{3}</h3><p>{4}</p></div><span class="new" hidden>{5}</span></a>)",
        link, page.color, Picture(page), Text(page.titleKey), Text(page.summaryKey), Text("card.new"));
}

std::string NewsPages::Promotion(const NewsPage& page) const
{
    return Format(R"(<a class="stage" style="--color: {0}" data-id="{1}" data-offer="{2}" {3} hidden>)"
                  R"({4}<h3>{5}</h3><span class="new" hidden>{6}</span></a>)",
        page.color, page.id, page.action == NewsActionTypes::OpenSpecialOffer ? page.value : "", LinkThroughGame(page),
        Picture(page), Text(page.titleKey), Text("card.new"));
}

}
