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

template<class Catalog>
void ExpectEntries(const Catalog& catalog, std::initializer_list<const char*> ids)
{
    for (const char* id : ids)
        EXPECT_TRUE(catalog->GetEntry(id)) << id;
}

TEST(MenuContentTest, IdsInDeveloperMenusExist)
{
    using namespace Logic::MenuContent;
    const Config::Catalogs& catalogs = Need(AuthoredGame().catalogIndex);
    ExpectEntries(catalogs.CurrenciesCatalog,
        {SoftCurrency, PremiumCurrency, HeroCards, ChampionCards, RewardTrackPoints, Tokens});
    ExpectEntries(catalogs.HeroesCatalog, {Hero, FeaturedHero});
    ExpectEntries(catalogs.ChampionsCatalog, {Champion});
    ExpectEntries(catalogs.ClassesCatalog, {Knight, Assassin, Blademaster, Ranger, BoostedClass, ForbiddenClass});
    ExpectEntries(catalogs.OriginsCatalog, {Forest, Undead});
    ExpectEntries(catalogs.TournamentsCatalog,
        {Tournament, SingleBattle, RankedTournament, GauntletTournament, FriendlyTournament});
    ExpectEntries(catalogs.TournamentModifiersCatalog,
        {BoostModifier, ClassLimit, OriginLimit, ClassNotAllowed, OriginNotAllowed, ArmySizeOverride});
    ExpectEntries(catalogs.FriendlyChallengeCatalog, {FriendlyChallenge});
    ExpectEntries(catalogs.EventsCatalog, {EventCreative, ChallengeCreative, Dungeon});
    ExpectEntries(catalogs.ArenasCatalog, {Arena});
    ExpectEntries(catalogs.LeaguesCatalog, {LastLeague, GuildLeague, OtherGuildLeague});
    ExpectEntries(catalogs.RanksCatalog, {RankBefore, RankAfter, HighestRank});
    ExpectEntries(catalogs.SeasonsCatalog, {Season});
    ExpectEntries(catalogs.UnlockablesCatalog, {RankedMode, RotationalSlot});
    ExpectEntries(catalogs.AvatarsCatalog, {Avatar});
    ExpectEntries(catalogs.AvatarFramesCatalog, {AvatarFrame});
    ExpectEntries(catalogs.GuildCrestFrameCatalog, {CrestFrame});
    ExpectEntries(catalogs.GuildCrestIconCatalog, {CrestIcon});
    ExpectEntries(catalogs.GuildCrestPatternCatalog, {CrestPattern});
    ExpectEntries(catalogs.ChestsCatalog, {EventChest});

    for (const char* chest : {BronzeChest, SilverChest, GoldChest, MythicChest})
        EXPECT_TRUE(catalogs.ChestsCatalog->GetByBackendId(chest)) << chest;
    for (const char* id : FeaturedItems)
        EXPECT_TRUE(catalogs.ChampionsCatalog->GetEntry(id) || catalogs.HeroesCatalog->GetEntry(id)) << id;
    for (const char* id : TokenCreatives)
        EXPECT_NO_THROW(catalogs.CurrenciesCatalog->tokensEntry->GetCreative(id)) << id;
    EXPECT_NO_THROW(catalogs.GameTasksCatalog->GetByBackendId(CatchUpQuest));
    EXPECT_EQ(std::ranges::count(Localization::CountryCodes::Countries, Flag), 1);
}

}

}
