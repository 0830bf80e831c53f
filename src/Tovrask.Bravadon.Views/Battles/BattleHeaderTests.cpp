#include "Tovrask.Bravadon.Views/Battles/BattleHeaderUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using BattleHeaderTest = ViewTest;

TEST_F(BattleHeaderTest, LongestNamesFitBesideTheRanks)
{
    auto& header = Create<BattleHeaderUiView>(AssetReference("views/Battles/BattleHeader"));
    const AssetReference anyRank("sprites/symbols/Lock");
    header.SetRankImages(anyRank, anyRank);
    // "JP" takes the place of the flag. The longest name has 16 letters, and W is the widest letter.
    const std::string name = "JP" + std::string(16, 'W');
    header.SetPlayerName(name);
    header.SetOpponentName(name);
    test.LayOut();
    int shownNames = 0;
    for (const auto* text : header.FindAll<Host::TextComponent>())
    {
        EXPECT_FALSE(text->IsCutOff()) << text->Text();
        shownNames += text->Text() == name;
    }
    EXPECT_EQ(shownNames, 2);
}

}
