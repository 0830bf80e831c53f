#include "Tovrask.Bravadon.Views/Battles/BattleHeaderUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using BattleHeaderTest = ViewTest;

TEST_F(BattleHeaderTest, LongestNamesFitBesideTheRanks)
{
    auto& header = Create<BattleHeaderUiView>(AssetReference("views/Battles/BattleHeader"));
    const AssetReference rank("sprites/symbols/Lock");
    header.SetRankImages(rank, rank);
    // The longest name has 16 letters. The flag before the name is as wide as two letters.
    const std::string name = "JP" + std::string(16, 'W');
    header.SetPlayerName(name);
    header.SetOpponentName(name);
    test.LayOut();
    for (const auto* text : header.FindAll<Host::TextComponent>())
        EXPECT_FALSE(text->IsCutOff()) << text->Text();
}

}
