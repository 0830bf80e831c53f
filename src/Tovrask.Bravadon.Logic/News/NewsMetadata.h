#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct NewsData;
}

// The news feed: a list of web pages, the same for all players.
namespace Tovrask::Bravadon::Logic
{

namespace PromoDisplayTypes
{

constexpr std::string_view PopupOnly = "pop-up";
constexpr std::string_view CarouselOnly = "carousel";
constexpr std::string_view FeedOnly = "feed";
constexpr std::string_view Both = "both"; // Pop-up and carousel.

}

struct NewsLocalizationMetadata : Record
{
    std::string Url;
    std::string Lang;
    RECORD_TYPE
};

struct NameSlugPair : Record
{
    std::string Name;
    std::string Slug;
    RECORD_TYPE
};

// How an item is shown. All flags except ShowOnStartup are computed on the device, for the current player.
struct NewsEditableMetadata : Record
{
    std::string Title;
    std::optional<DateTime> PublishDate;
    std::optional<bool> Claimed;
    std::optional<bool> NewPost;
    std::optional<bool> ShowOnStartup;
    std::optional<bool> Visible;
    std::optional<bool> PromoVisible; // true if the item promotes a league's offer that is available
    std::string Display;              // One of the PromoDisplayTypes.
    std::string MinVersion;           // the lowest app version that shows the item
    std::string MaxVersion;
    RECORD_TYPE
};

struct PayloadMetadata : Record
{
    std::string Type;
    std::string Value; // for example the id of a reward or an offer
    RECORD_TYPE
};

// What the main button of a page does.
struct ActionMetadata : Record
{
    std::string Action;
    Ref<PayloadMetadata> Payload;
    RECORD_TYPE
};

struct NewsMetadata : Record
{
    std::string Id;
    std::string Url;
    List<Ref<NewsLocalizationMetadata>> LocalizedUrls;
    Ref<NameSlugPair> UnlockLeague; // Players see the item only after they have unlocked the tag `Name`.
    Ref<NameSlugPair> Category;
    Ref<NewsEditableMetadata> Editable;
    Ref<ActionMetadata> Action;
    RECORD_TYPE

    bool IsVisible() const { return Editable->Visible.value_or(false); }
    bool IsRegularNews() const;
    bool IsPopupNews() const;
    bool IsLeagueUnlockPopupNews() const;
    const std::string& GetLocalizedUrl(std::string_view language) const;
};

using NewsItems = List<Ref<NewsMetadata>>;

struct NewsMetadataPayload : Record
{
    NewsItems News = NewsItems::New();
    NewsItems Promos = NewsItems::New();
    RECORD_TYPE

    static constexpr std::string_view GameGuideSlug = "game-guide";

    std::vector<Ref<NewsMetadata>> All() const; // The news, then the promotions.
};

struct NewsOverrideContentEntry : Record
{
    std::string Id;
    Ref<NewsEditableMetadata> Metadata;
    RECORD_TYPE
};

// Sent to the web pages, so that their lists match the game's data. The titles are left out, because the pages have
// their own.
struct NewsOverrideContentPayload : Record
{
    std::string Language;
    std::string Type; // "news" or "promo"
    List<Ref<NewsOverrideContentEntry>> Entries;
    RECORD_TYPE

    NewsOverrideContentPayload() = default;
    NewsOverrideContentPayload(std::string type, const NewsItems& items);
};

void SetNewsAsDisplayed(Data::NewsData& news, const NewsMetadata* item); // ignores items that do not pop up

}
