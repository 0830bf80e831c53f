#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"

#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"

namespace Tovrask::Bravadon::Config
{

namespace
{

// "Season7" becomes "7".
std::string RemoveSeasonWord(std::string id)
{
    constexpr std::string_view Word = "Season";
    for (size_t start = id.find(Word); start != std::string::npos; start = id.find(Word))
        id.erase(start, Word.size());
    return id;
}

// Returns 0 if the text is not a number.
uint32_t ToNumber(const std::string& text)
{
    uint32_t number = 0;
    const char* end = text.data() + text.size();
    const bool isNumber = std::from_chars(text.data(), end, number).ptr == end;
    return isNumber ? number : 0;
}

}

RECORD(SeasonCatalogEntry, CatalogEntry,
    FIELD(avatarReward),
    FIELD(avatarFrameReward),
    REQUIRED(localizationKey),
    FIELD(localizationArgs))

RECORD(SeasonsCatalog, Record,
    FIELD(entries))

const SeasonCatalogEntry* SeasonsCatalog::GetEntry(std::string_view id) const
{
    if (const SeasonCatalogEntry* authored = Catalog::GetEntry(id))
        return authored;
    if (entries.empty())
        return nullptr;

    // The backend can start seasons that are newer than this catalog. Callers keep pointers to the entries, so each of
    // these seasons is created only once.
    Ref<SeasonCatalogEntry>& season = laterSeasons[std::string(id)];
    if (!season)
        season = MakeLaterSeason(std::string(id));
    return season.Get();
}

Ref<SeasonCatalogEntry> SeasonsCatalog::MakeLaterSeason(std::string id) const
{
    const std::string number = RemoveSeasonWord(id);
    const SeasonCatalogEntry& authored = *entries[ToNumber(number) % entries.size()]; // The rewards repeat in turn.

    auto season = New<SeasonCatalogEntry>();
    season->id = std::move(id);
    season->avatarReward = authored.avatarReward;
    season->avatarFrameReward = authored.avatarFrameReward;
    season->localizationKey = "player_profile.season_with_number";
    season->localizationArgs = {number};
    return season;
}

}
