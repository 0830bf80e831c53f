#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Ranked/RankedDeveloperMenu.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"

namespace Tovrask::Bravadon::Controllers
{

using BackendConfigs::RankedSeasonBackendConfig;
using Data::RankData;
namespace MenuContent = Logic::MenuContent;

// Changes the dates of the ranked season, and adds past seasons that the player never played.
class SeasonsMenu : public RankedDeveloperMenu
{
public:
    using RankedDeveloperMenu::RankedDeveloperMenu;

    DebugRows Rows() override
    {
        constexpr int MostDays = 999; // also shown if no season is active

        const bool isActive = Logic::IsSeasonActive(Season().Get());
        return {
            Slider("DaysToEnd", isActive ? Logic::GetSeasonDurationLeft(Season().Get()).Days() : MostDays, 0, MostDays,
                [this](int days) { SetTimeLeft(TimeSpan::FromDays(days)); }),
            Text("SeasonInfo", SeasonInfo()),
            Button("CreateRandomSeasonHistory", [this] { CreateRandomSeasonHistory(); }),
            Button("CreateTop500SeasonHistory", [this] { CreateTop500SeasonHistory(); }),
            Button("SetSeasonsConfigToNull", [this] { Backend().RankedSeasonConfiguration = nullptr; }),
            Button("SetActiveSeason", [this] { SetSeason(/*daysToEnd=*/10); }),
            Button("SetInactiveSeason", [this] { SetSeason(/*daysToEnd=*/-2); }),
            Button("SetFifteenSecondsRemaining", [this] { SetTimeLeft(TimeSpan::FromSeconds(15)); }),
            Button("SetOneHourRemaining", [this] { SetTimeLeft(TimeSpan::FromHours(1)); }),
        };
    }

private:
    void SetTimeLeft(TimeSpan left) const
    {
        Require(Logic::IsSeasonActive(Season().Get()), "No ranked season is active.");
        Logic::SetEndDate(*Season(), DateTime::UtcNow() + left);
    }

    void SetSeason(int daysToEnd) const
    {
        constexpr int DaysSinceStart = 10;

        const DateTime today = DateTime::Today().ToUtc();
        const auto season = New<RankedSeasonBackendConfig>();
        season->SeasonId = MenuContent::Season;
        Logic::SetStartDate(*season, today.AddDays(-DaysSinceStart));
        Logic::SetEndDate(*season, today.AddDays(daysToEnd));
        Backend().RankedSeasonConfiguration = season;
    }

    std::string SeasonInfo() const
    {
        if (!Season())
            return "";
        return Format("- CurrentSeasonId: {0}\nConfig: Id:[{1}], Start:[{2}], End:[{3}] ",
            Player().RankedMode->CurrentRankedSeasonId, Season()->SeasonId, Logic::GetStartDate(*Season()).ToText(),
            Logic::GetEndDate(*Season()).ToText());
    }

    void CreateRandomSeasonHistory() const
    {
        constexpr int TrophiesPerRank = 100;

        const Config::RanksCatalog& ranks = *Catalogs().RanksCatalog;
        const Config::RankCatalogEntry& rank = Need(ranks.GetRandomEntry());
        AddHistory(rank.id, (ranks.GetIndexOf(rank) + 1) * TrophiesPerRank);
    }

    void CreateTop500SeasonHistory() const
    {
        constexpr int Trophies = 100'000;

        Data::ClassicRankedSeasonHistoryData& season = *AddHistory(MenuContent::HighestRank, Trophies);
        season.HighestLocalMythicLeaderboardsPosition = Random::Range(10, 100);
        season.LastGlobalMythicLeaderboardsPosition = Random::Range(10, 100);
    }

    // Adds a season before the latest one, because the latest season may still be running.
    Ref<Data::ClassicRankedSeasonHistoryData> AddHistory(const std::string& rankId, int trophies) const
    {
        const std::string& season = Need(Catalogs().SeasonsCatalog->GetRandomEntry()).id;
        if (Logic::GetClassicRankedSeasonHistory(Player(), season))
            throw InvalidOperationException("The player has played " + season + " already. Try again.");

        const Ref<RankData> rank = New<RankData>();
        rank->RankId = rankId;
        rank->Trophies = trophies;
        ReachRankInSeason(*rank, season);

        auto& history = Player().RankedMode->ClassicRankedSeasonsHistory;
        const Ref<Data::ClassicRankedSeasonHistoryData> added = history.back();
        if (history.size() > 1)
            std::swap(history[history.size() - 1], history[history.size() - 2]);
        return added;
    }

    // SetClassicRank adds an entry for the current season to the history. So the given season becomes the current
    // season during this call.
    void ReachRankInSeason(const RankData& rank, const std::string& seasonId) const
    {
        Data::RankedModeData& ranked = *Player().RankedMode;
        const Finally restore(
            [&ranked, currentSeasonId = ranked.CurrentRankedSeasonId, currentRank = Clone(ranked.ClassicRank)]
            {
                ranked.CurrentRankedSeasonId = currentSeasonId;
                ranked.ClassicRank = currentRank;
            });
        ranked.CurrentRankedSeasonId = seasonId;
        Logic::SetClassicRank(Player(), rank, Catalogs());
    }
};

DEVELOPER_MENU(SeasonsMenu)

}
