#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Ranked/RankedDeveloperMenu.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes the leaderboard of the best players. The player's place can only be chosen on a mocked leaderboard.
class RankedLeaderboardsMenu : public RankedDeveloperMenu
{
public:
    using RankedDeveloperMenu::RankedDeveloperMenu;

    DebugRows Rows() override
    {
        const auto* const mocked = MockedBoard();
        const bool hasPlayers = mocked && mocked->Amount > 0;
        return {
            Text("RankInfo", RankInfo()),
            MocksBoard("UseMockedLeaderboardData", hasPlayers, UsualBoardSize),
            MocksBoard("CreateEmptyLeaderboard", mocked && !hasPlayers, /*players=*/0),
            Button("ClearCache", [this] { Board().ClearCache(); }),
            Button("ResetTutorial",
                [this]
                {
                    if (const auto& board = Player().RankedMode->ClassicRankedLeaderboard)
                        board->WasLeaderboardDisplayed = false;
                }),
            Button("ResetLeaderboardData", [this] { Player().RankedMode->ClassicRankedLeaderboard = nullptr; }),
            Button("SetMockPreviousSeason", [this] { MockPreviousSeason(); }),
            Slider("LeaderboardSize", hasPlayers ? mocked->Amount : UsualBoardSize, 1, UsualBoardSize,
                [this, hasPlayers](int players)
                {
                    if (hasPlayers) // Only a mocked leaderboard with players can change its size.
                        MockBoard(players);
                }),
            PositionSlider("LocalPosition", &Networking::SeasonLeaderboardBackendData::LocalLeaderboard),
            PositionSlider("GlobalPosition", &Networking::SeasonLeaderboardBackendData::GlobalLeaderboard),
        };
    }

private:
    using Entries = List<Ref<Networking::LeaderboardBackendUserEntry>>;
    using BoardPart = Entries Networking::SeasonLeaderboardBackendData::*;

    DebugRow PositionSlider(const char* name, BoardPart part)
    {
        return Slider(
            name, GetPosition(part), -1, UsualBoardSize, [this, part](int place) { SetPosition(part, place); });
    }

    // Returns -1 if the leaderboard comes from the backend, and the end of the slider if nobody has fewer trophies.
    int GetPosition(BoardPart part) const
    {
        const auto* const mocked = MockedBoard();
        if (!mocked)
            return -1;
        const Entries& entries = (*mocked->GetData()->Seasonal).*part;
        const auto below = std::ranges::find_if(
            entries, [&](const auto& entry) { return entry->Trophies < Player().ClassicRank()->Trophies; });
        return below == entries.end() ? UsualBoardSize : static_cast<int>(below - entries.begin());
    }

    // Gives the player the trophies that are needed for this place.
    void SetPosition(BoardPart part, int place) const
    {
        constexpr int TrophiesBehindTheLast = 100;

        const auto* const mocked = Require(MockedBoard(), "Only a mocked board has room for the player.");
        const Entries& entries = (*mocked->GetData()->Seasonal).*part;
        Require(!entries.empty(), "The board is empty.");

        const auto index = static_cast<size_t>(std::max(0, place)); // The slider begins at -1, which is no place.
        Player().ClassicRank()->Trophies =
            index < entries.size() ? entries[index]->Trophies + 1 : entries.back()->Trophies - TrophiesBehindTheLast;
    }

    void MockPreviousSeason() const
    {
        constexpr int Players = 200;

        MockBoard(Players);
        // The player comes last on both leaderboards, because the players of the global leaderboard have more trophies.
        SetPosition(&Networking::SeasonLeaderboardBackendData::LocalLeaderboard, Players);

        auto& board = Player().RankedMode->ClassicRankedLeaderboard;
        if (!board)
        {
            board = New<Data::ClassicRankedLeaderboardData>();
            Logic::ResetLeaderboard(*board, /*seasonId=*/"");
        }
        board->CurrentSeasonId = "PREV_SEASON";
        // These were the player's positions when the leaderboards were last open.
        board->Local->LastPosition = 190;
        board->Global->LastPosition = 250;
        board->SeasonStart = DateTime::Now().AddDays(-35);
        board->SeasonEnd = DateTime::Now().AddDays(-5);
    }
};

DEVELOPER_MENU(RankedLeaderboardsMenu)

}
