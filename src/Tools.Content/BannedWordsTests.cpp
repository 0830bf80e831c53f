#include "Base/RepositoryFiles.h"
#include "Tools.Content/TextFiles.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

#include <gtest/gtest.h>

namespace Content
{

using Tovrask::ShitList::ShitListExplorer;

class BannedWordsTest : public testing::Test
{
protected:
    Tovrask::AssetBundles::AssetStore store{Tovrask::Bravadon::Config::AssetKinds(),
        [](const std::string& guid) { return ReadFile(Base::FindInRepository("content/" + guid + ".json")); }};
    const ShitListExplorer& names = store.Load<ShitListExplorer>("nameFilters/Names");
    const ShitListExplorer& texts = store.Load<ShitListExplorer>("nameFilters/Texts");
};

TEST_F(BannedWordsTest, AllowsHarmlessNames)
{
    for (const char* name : {"Harshit", "Yoshito", "Takeshita", "Dildora", "Siriporn", "Bob", "Basil", "Cassandra",
             "Fukuda", "Slutsky", "Sussex", "Nazir", "Hancock", "Janus", "Assassin", "Niger", "Reiniger", "Phuc",
             "Schwarzenegger", "Marcus Hitchens", "Nightwatch", "Therapist", "Scunthorpe", "パチンコ", "マンゴー",
             "レイブン", "けちんぼ", "行きちがい", "まだ死ねない", "ウーマンコミック", "다시 발견", "창녕 새끼양",
             "Барсук", "Икебана", "Niño", "Peñíscola", "Wang", "Nazia Parveen", "Nazim Uddin", "Takashi Tanaka",
             "Niigata", "John Alcock", "Cockatoo", "Sömmerda", "Страх уйдёт", "Влюблять", "도시 발전", "サセックス",
             "うんちく", "Shital Patel", "Shital1990", "Shitara", "Fukuko", "Fukuba", "Fukubayashi", "Fukuma Ken",
             "Fukunishi", "Fukuta", "Fukuya", "Fukazawa", "Ufuk Kaya", "Fuksová", "Cockayne", "Cockroft", "Adcock",
             "Moorcock", "Ignazio", "Marco Ignazio", "Nazif Demir", "Alanazi", "Illuminazione", "Coronazione",
             "Poornima", "Porntip", "Udomporn", "Honegger", "Schinke", "Phúc Khang", "Trappist", "SummerDawn",
             "Yamashita Ren", "Takashi7", "John1994", "Legion (1994)", "Nazif1994", "NazifÖztürk", "Naziat Tahir"})
        EXPECT_EQ(names.MatchingEntries(name), std::vector<std::string>()) << name;
}

TEST_F(BannedWordsTest, FindsBannedNames)
{
    for (const char* name : {"fuck", "F.U.C.K", "Sh1t", "n1gg3r", "Niiigger", "b!i!t!c!h", "PÜTA MADRE", "Arschloch",
             "Сука", "ХУЙ", "씨발", "傻逼", "チンコ", "オマンコ", "死ねよ"})
        EXPECT_TRUE(names.MatchingAnyEntry(name)) << name;
}

// These names begin or end like a harmless name, for example "Nazi Army" like "Nazia".
TEST_F(BannedWordsTest, FindsBannedNamesThatLookHarmless)
{
    for (const char* name : {"マンコミセテ", "チンコスキ", "死ねば", "オマエセックス", "ばかきちがい", "This nigger",
             "Nazi Army", "Fuck Night", "Nigel Fuck", "Fuku you", "Fuku all", "Fuku man", "Ufuk you", "Ima fuk u",
             "Big Nazi", "The Nazi One", "Nazi Fan", "Nazi Attentat", "NaziFührer", "NaziMeister", "Hitle2000",
             "My n1994", "This chink", "Mom porn", "Bad cock", "Shit at all", "Eat shit and die", "Hittler", "Saloppe",
             "Это блять", "Игра хуйня", "시발 전부"})
        EXPECT_TRUE(names.MatchingAnyEntry(name)) << name;
}

// "Nazione" is a harmless word of its own, and "bosses hit" contains a banned word only without the space.
TEST_F(BannedWordsTest, ChecksEachWordOfATextSeparately)
{
    for (const char* text :
        {"La Nazione", "Naziat leads us.", "Our bosses hit hard.", "We press hitherto unknown limits!"})
        EXPECT_FALSE(texts.MatchingAnyEntry(text)) << text;
    for (const char* text : {"The Nazi One", "No bullshit."})
        EXPECT_TRUE(texts.MatchingAnyEntry(text)) << text;
}

}
