#include "Base/RepositoryFiles.h"
#include "Host/Testing/MemoryFiles.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <sstream>

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr const char* Belongings = "belongings.txt"; // lists what the player must still have

Host::Testing::MemoryFiles ReadFolder(const std::filesystem::path& folder)
{
    Host::Testing::MemoryFiles files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
    {
        const std::string path = entry.path().lexically_relative(folder).generic_string();
        if (entry.is_regular_file() && path != Belongings)
            files.files[path] = ReadFile(entry.path());
    }
    return files;
}

void DescribeArmy(std::ostream& text, const Data::ArmyData& army)
{
    for (const Ref<Data::PlacedChampionData>& champion : army.Champions)
        text << "  " << champion->Id << " of level " << champion->Level << " at " << champion->Position->X << ","
             << champion->Position->Y << "\n";
}

std::string DescribeBelongings(const Data::PlayerUserData& player)
{
    std::ostringstream text;
    // Currencies that the player never had are left out, because they may be new in the game.
    for (const auto& [id, currency] : player.Currencies)
        if (currency->CumulativeCredit > 0)
            text << id << ": " << currency->Balance << " of " << currency->CumulativeCredit << "\n";
    for (const auto* characters : {&player.UnlockedChampionLevels, &player.UnlockedHeroLevels})
        for (const auto& [id, character] : *characters)
            if (character->Level > 0)
                text << id << " of level " << character->Level << "\n";

    const Data::TournamentData& tournament = *player.CurrentTournament();
    text << "Tournament " << tournament.Parameters->TournamentTypeId << ", battle " << tournament.NumberOfCurrentBattle
         << ", step " << static_cast<int>(tournament.Step) << ", rewards " << tournament.ObtainedRewards.size() << "\n";
    DescribeArmy(text, *player.Army);
    for (const Ref<Data::TournamentOpponentData>& opponent : tournament.Opponents)
    {
        text << "Opponent " << opponent->Id << (opponent->Id == tournament.CurrentOpponent->Id ? ", the next" : "")
             << "\n";
        for (const Ref<Data::BattleData>& battle : opponent->Battles)
            DescribeArmy(text, *battle->Army);
    }
    return text.str();
}

// The parameter is a version of the game. The folder with this name contains what the version left on a player's
// device. `scripts/wander --keep` creates such a folder.
class OldGame : public testing::TestWithParam<const char*>
{
};

TEST_P(OldGame, ContinuesWithAllBelongings)
{
    const std::string version = GetParam();
    const std::filesystem::path leftByOldVersion =
        FindInRepository("src/Tovrask.Bravadon.Game/OldGames") / std::filesystem::path(version);
    PlayedGame game(ReadFolder(leftByOldVersion));
    game.WaitForBoard(); // The game was saved during a tournament.
    const std::string belongings = DescribeBelongings(game.Player());

    // The first test of a new version writes the list that later tests expect.
    const std::filesystem::path expected = leftByOldVersion / Belongings;
    if (!std::filesystem::exists(expected))
    {
        std::ofstream(expected) << belongings;
        FAIL() << "This version is new, so " << expected << " was written. Check its content.";
    }
    EXPECT_EQ(belongings, ReadFile(expected));
}

INSTANTIATE_TEST_SUITE_P(OfVersion, OldGame, testing::Values("2.0.0", "2.1.0"),
    [](const auto& version)
    {
        std::string name = version.param;
        std::ranges::replace(name, '.', '_');
        return name;
    });

}

}
