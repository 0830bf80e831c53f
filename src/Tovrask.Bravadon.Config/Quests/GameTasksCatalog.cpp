#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

namespace Tovrask::Bravadon::Config
{

ENUM(GameTaskType,
    VALUE(PlayTournament),
    VALUE(PlayBattle),
    VALUE(OpenChest),
    VALUE(GainCurrency),
    VALUE(SpendCurrency),
    VALUE(ClaimArtifact),
    VALUE(DealDamage),
    VALUE(UpgradeCharacter),
    VALUE(PlayEvent),
    VALUE(ReachNextRank))

FLAGS(GameTaskRequirements, VALUE(None), VALUE(ActiveTokenShop), VALUE(ActiveDungeonEvent), VALUE(UnlockedRankedMode),
    VALUE(RankLowerThanMythic))

ENUM(UpgradeCharacterType,
    VALUE(Champion, "champion"),
    VALUE(Hero, "hero"),
    VALUE(Any, "any"))

RECORD(PlayTournamentGameTaskCatalogEntry, GameTaskCatalogEntry,
    FIELD(winCondition))

RECORD(PlayBattleGameTaskCatalogEntry, GameTaskCatalogEntry,
    FIELD(winCondition))

RECORD(GainCurrencyGameTaskCatalogEntry, GameTaskCatalogEntry,
    FIELD(currencyCatalogEntry))

RECORD(SpendCurrencyGameTaskCatalogEntry, GameTaskCatalogEntry,
    FIELD(currencyCatalogEntry))

RECORD(ClaimArtifactGameTaskCatalogEntry, GameTaskCatalogEntry,
    FIELD(maxTierRequired))

RECORD(CharacterUpgradeGameTaskCatalogEntry, GameTaskCatalogEntry,
    FIELD(upgradeCharacterTypeCondition))

RECORD(GameTasksCatalog, Record,
    FIELD(entries))

using GameTasks = Classes<GameTaskCatalogEntry, PlayTournamentGameTaskCatalogEntry, PlayBattleGameTaskCatalogEntry,
    GainCurrencyGameTaskCatalogEntry, SpendCurrencyGameTaskCatalogEntry, ClaimArtifactGameTaskCatalogEntry,
    CharacterUpgradeGameTaskCatalogEntry>;
RECORD_FAMILY(GameTaskCatalogEntry, CatalogEntry, GameTasks,
    FIELD(backendId),
    FIELD(type),
    FIELD(singularLocalizationKey),
    REQUIRED(localizationKey),
    FIELD(questIconPrefab),
    FIELD(requirements))

const GameTaskCatalogEntry& GameTasksCatalog::GetByBackendId(std::string_view backendId) const
{
    const auto* task = Lookup::FirstOrNull(entries, [&](const auto& entry) { return entry.backendId == backendId; });
    if (!task)
        throw ArgumentException("GameTaskCatalogEntry with backendId " + std::string(backendId) + " not found");

    return *task;
}

}
