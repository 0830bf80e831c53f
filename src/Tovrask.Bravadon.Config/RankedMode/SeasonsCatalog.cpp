#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"

#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"

namespace Tovrask::Bravadon::Config
{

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

    Ref<SeasonCatalogEntry>& season = laterSeasons[std::string(id)];
    if (!season)
        season = MakeLaterSeason(std::string(id));
    return season.Get();
}

Ref<SeasonCatalogEntry> SeasonsCatalog::MakeLaterSeason(std::string id) const
{
    constexpr std::string_view Word = "Season";
    std::string number = id; // "Season7" becomes "7".
    for (size_t start = number.find(Word); start != std::string::npos; start = number.find(Word))
        number.erase(start, Word.size());

    uint32_t place = 0; // also 0 if the rest of the id is not a number
    const char* end = number.data() + number.size();
    if (std::from_chars(number.data(), end, place).ptr != end)
        place = 0;
    const SeasonCatalogEntry& authored = *entries[place % entries.size()];

    auto season = New<SeasonCatalogEntry>();
    season->id = std::move(id);
    season->avatarReward = authored.avatarReward;
    season->avatarFrameReward = authored.avatarFrameReward;
    season->localizationKey = "player_profile.season_with_number";
    season->localizationArgs = {number};
    return season;
}

}
