#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(LeagueCatalogEntry, CatalogEntry,
    FIELD(backendId),
    FORMER(backendId, "matchmakingId"),
    REQUIRED(viewConfig),
    REQUIRED(progressionCurrency),
    REQUIRED(nameKey),
    REQUIRED(arena),
    FIELD(avatarsUnlock),
    FIELD(avatarFramesUnlock))

RECORD(LeaguesCatalog, Record,
    FIELD(entries))

RECORD(LeaguesOrderConfig, Record,
    FIELD(orderedLeagues))

const LeagueCatalogEntry& LeaguesCatalog::GetByBackendId(std::string_view backendId) const
{
    return Lookup::Single(entries, [&](const auto& entry) { return entry.backendId == backendId; });
}

const LeagueCatalogEntry& LeaguesOrderConfig::GetLeagueById(std::string_view id) const
{
    return *orderedLeagues[static_cast<size_t>(GetLeagueIndex(id))];
}

const LeagueCatalogEntry* LeaguesOrderConfig::GetLeagueByIndex(int index) const
{
    return index >= 0 && index < AmountLeagues() ? orderedLeagues[static_cast<size_t>(index)] : nullptr;
}

int LeaguesOrderConfig::GetLeagueIndex(std::string_view id) const
{
    for (int i = 0; i < AmountLeagues(); i++)
        if (GetLeagueByIndex(i)->id == id)
            return i;
    throw NullReferenceException("No league with id " + std::string(id) + " is listed.");
}

int LeaguesOrderConfig::GetInvertedLeagueIndex(std::string_view id) const
{
    return AmountLeagues() - 1 - GetLeagueIndex(id);
}

}
