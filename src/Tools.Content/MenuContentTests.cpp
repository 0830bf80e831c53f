#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"

#include "Tools.Content/AuthoredGame.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"

#include <gtest/gtest.h>

namespace Content
{

namespace
{

using namespace Tovrask::Bravadon;
namespace MenuContent = Logic::MenuContent;

TEST(MenuContentTest, AllThatDevelopersMenusNameExists)
{
    const Config::Catalogs& catalogs = Need(AuthoredGame().catalogIndex);
    for (const char* id : {MenuContent::SoftCurrency, MenuContent::PremiumCurrency, MenuContent::HeroCards,
             MenuContent::ChampionCards, MenuContent::RewardTrackPoints})
        EXPECT_TRUE(catalogs.CurrenciesCatalog->GetEntry(id)) << id;
    for (const char* id : MenuContent::TokenCreatives)
        EXPECT_NO_THROW(catalogs.CurrenciesCatalog->tokensEntry->GetCreative(id));
    for (const char* id : MenuContent::FeaturedItems)
        EXPECT_TRUE(catalogs.ChampionsCatalog->GetEntry(id) || catalogs.HeroesCatalog->GetEntry(id)) << id;
    EXPECT_TRUE(catalogs.HeroesCatalog->GetEntry(MenuContent::FeaturedHero));
    EXPECT_TRUE(catalogs.TournamentsCatalog->GetEntry(MenuContent::Tournament));
    EXPECT_TRUE(catalogs.TournamentsCatalog->GetEntry(MenuContent::SingleBattle));
    for (const char* id : {MenuContent::EventCreative, MenuContent::ChallengeCreative})
        EXPECT_TRUE(catalogs.EventsCatalog->GetEntry(id)) << id;
    for (const char* id : {MenuContent::BoostedClass, MenuContent::ForbiddenClass})
        EXPECT_TRUE(catalogs.ClassesCatalog->GetEntry(id)) << id;
    EXPECT_TRUE(catalogs.ChestsCatalog->GetEntry(MenuContent::EventChest));
    EXPECT_TRUE(catalogs.CurrenciesCatalog->GetEntry(MenuContent::Tokens));
    EXPECT_TRUE(catalogs.TournamentModifiersCatalog->GetEntry(MenuContent::BoostModifier));
    EXPECT_TRUE(catalogs.ArenasCatalog->GetEntry(MenuContent::Arena));
    EXPECT_TRUE(catalogs.LeaguesCatalog->GetEntry(MenuContent::LastLeague));
    EXPECT_TRUE(catalogs.RanksCatalog->GetEntry(MenuContent::HighestRank));
    EXPECT_TRUE(catalogs.SeasonsCatalog->GetEntry(MenuContent::Season));
    EXPECT_NO_THROW(catalogs.GameTasksCatalog->GetByBackendId(MenuContent::CatchUpQuest));
}

TEST(MenuContentTest, ScenesOfDevelopersAreStagedWithWhatExists)
{
    using namespace MenuContent;
    const Config::Catalogs& catalogs = Need(AuthoredGame().catalogIndex);
    const auto expectAll = [](const auto& catalog, std::initializer_list<const char*> ids)
    {
        for (const char* id : ids)
            EXPECT_TRUE(catalog->GetEntry(id)) << id;
    };
    expectAll(catalogs.HeroesCatalog, {Hero});
    expectAll(catalogs.ChampionsCatalog, {Champion});
    expectAll(catalogs.AvatarsCatalog, {Avatar});
    expectAll(catalogs.AvatarFramesCatalog, {AvatarFrame});
    expectAll(catalogs.ClassesCatalog, {Knight, Assassin, Blademaster, Ranger});
    expectAll(catalogs.OriginsCatalog, {Forest, Undead});
    expectAll(catalogs.TournamentModifiersCatalog,
        {ClassLimit, OriginLimit, ClassNotAllowed, OriginNotAllowed, ArmySizeOverride});
    expectAll(catalogs.TournamentsCatalog, {Tournament, RankedTournament, GauntletTournament, FriendlyTournament});
    expectAll(catalogs.FriendlyChallengeCatalog, {FriendlyChallenge});
    expectAll(catalogs.UnlockablesCatalog, {RankedMode, RotationalSlot});
    expectAll(catalogs.EventsCatalog, {Dungeon});
    expectAll(catalogs.RanksCatalog, {RankBefore, RankAfter, HighestRank});
    expectAll(catalogs.LeaguesCatalog, {GuildLeague, OtherGuildLeague});
    expectAll(catalogs.GuildCrestFrameCatalog, {CrestFrame});
    expectAll(catalogs.GuildCrestIconCatalog, {CrestIcon});
    expectAll(catalogs.GuildCrestPatternCatalog, {CrestPattern});
    for (const char* chest : {BronzeChest, SilverChest, GoldChest, MythicChest})
        EXPECT_TRUE(catalogs.ChestsCatalog->GetByBackendId(chest)) << chest;
    EXPECT_EQ(std::ranges::count(Localization::CountryCodes::Countries, Flag), 1);
}

}

}
