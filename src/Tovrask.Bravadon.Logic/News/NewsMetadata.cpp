#include "Tovrask.Bravadon.Logic/News/NewsMetadata.h"

#include "Tovrask.Bravadon.Data/News/NewsData.h"

namespace Tovrask::Bravadon::Logic
{

RECORD(NewsLocalizationMetadata, Record,
    FIELD(Url, "url"),
    FIELD(Lang, "lang"))

RECORD(NameSlugPair, Record,
    FIELD(Name, "name"),
    FIELD(Slug, "slug"))

RECORD(NewsEditableMetadata, Record,
    FIELD(Title, "title"),
    FIELD(PublishDate, "publishDate"),
    FIELD(Claimed, "claimed"),
    FIELD(NewPost, "newPost"),
    FIELD(ShowOnStartup, "showOnStartup"),
    FIELD(Visible, "visible"),
    FIELD(PromoVisible, "promoVisible"),
    FIELD(Display, "display"),
    FIELD(MinVersion, "minVersion"),
    FIELD(MaxVersion, "maxVersion"))

RECORD(PayloadMetadata, Record,
    FIELD(Type, "type"),
    FIELD(Value, "value"))

RECORD(ActionMetadata, Record,
    FIELD(Action, "action"),
    FIELD(Payload, "payload"))

RECORD(NewsMetadata, Record,
    FIELD(Id, "id"),
    FIELD(Url, "url"),
    FIELD(LocalizedUrls, "localisationUrls"),
    FIELD(UnlockLeague, "unlockLeague"),
    FIELD(Category, "category"),
    FIELD(Editable, "editable"),
    FIELD(Action, "action"))

RECORD(NewsMetadataPayload, Record,
    FIELD(News, "news"),
    FIELD(Promos, "promos"))

RECORD(NewsOverrideContentEntry, Record,
    FIELD(Id, "id"),
    FIELD(Metadata, "value"))

RECORD(NewsOverrideContentPayload, Record,
    FIELD(Language, "l"),
    FIELD(Type, "t"),
    FIELD(Entries, "p"))

bool NewsMetadata::IsRegularNews() const
{
    return Editable->Display == PromoDisplayTypes::CarouselOnly || Editable->Display == PromoDisplayTypes::Both;
}

bool NewsMetadata::IsPopupNews() const
{
    return UnlockLeague->Slug == NewsMetadataPayload::GameGuideSlug ||
           Editable->Display == PromoDisplayTypes::PopupOnly || Editable->Display == PromoDisplayTypes::Both;
}

bool NewsMetadata::IsLeagueUnlockPopupNews() const
{
    return IsPopupNews() && UnlockLeague->Name.find("League") != std::string::npos;
}

const std::string& NewsMetadata::GetLocalizedUrl(std::string_view language) const
{
    for (const Ref<NewsLocalizationMetadata>& localized : LocalizedUrls)
        if (localized && localized->Lang == language)
            return localized->Url;
    return Url;
}

std::vector<Ref<NewsMetadata>> NewsMetadataPayload::All() const
{
    std::vector<Ref<NewsMetadata>> all(News.begin(), News.end());
    all.insert(all.end(), Promos.begin(), Promos.end());
    return all;
}

NewsOverrideContentPayload::NewsOverrideContentPayload(std::string type, const NewsItems& items)
    : Type(std::move(type)), Entries(decltype(Entries)::New())
{
    for (const Ref<NewsMetadata>& item : items)
    {
        const auto entry = New<NewsOverrideContentEntry>();
        entry->Id = item->Id;
        entry->Metadata = Clone(item->Editable);
        entry->Metadata->Title.clear(); // The pages have their own titles.
        Entries.Add(entry);
    }
}

void SetNewsAsDisplayed(Data::NewsData& news, const NewsMetadata* item)
{
    if (!item || !item->IsPopupNews())
        return;

    if (!news.DisplayedStartupNews.Contains(item->Id))
        news.DisplayedStartupNews.Add(item->Id); // The item does not pop up again.
    if (!news.DisplayedNews.Contains(item->Id))
        news.DisplayedNews.Add(item->Id); // The item is no longer marked as new.
}

}
