#pragma once

// Ids of content that the developers' menus use. A test checks that all of them exist.
namespace Tovrask::Bravadon::Logic::MenuContent
{

inline constexpr const char* SoftCurrency = "SoftCurrency";
inline constexpr const char* PremiumCurrency = "PremiumCurrency";
inline constexpr const char* HeroCards = "EmpireHeroCurrency";
inline constexpr const char* ChampionCards = "ShadowAssassinCurrency";
inline constexpr const char* RewardTrackPoints = "RewardTrackPointsCurrency";
inline constexpr const char* TokenCreatives[] = {"BlueToken", "OrangeToken"};

inline constexpr const char* FeaturedItems[] = {"LavaKnight", "LightPriest", "IceSorcerer", "ForestAssassin",
    "UndeadRanger", "DesertBlademaster", "DesertHero"}; // shown in the token shop
inline constexpr const char* FeaturedHero = "ShadowHero";

inline constexpr const char* Tournament = "classic";
inline constexpr const char* Arena = "AmazonArena";
inline constexpr const char* LastLeague = "AmazonLeague";
inline constexpr const char* HighestRank = "RankMythic";
inline constexpr const char* Season = "Season1";
inline constexpr const char* CatchUpQuest = "win_tournaments"; // the backend's id of this quest

// Used in screenshots of events and dungeons.
inline constexpr const char* EventCreative = "SwordArmy";
inline constexpr const char* ChallengeCreative = "EventsDice";
inline constexpr const char* EventChest = "GoldChest";
inline constexpr const char* SingleBattle = "singleBattle";
inline constexpr const char* Tokens = "TokenCurrency";
inline constexpr const char* BoostModifier = "Fervour";
inline constexpr const char* BoostedClass = "Blademaster";
inline constexpr const char* ForbiddenClass = "Ranger";

// Used for invented opponents and other sample data.
inline constexpr const char* Hero = "ShadowHero";
inline constexpr const char* Champion = "ShadowAssassin";
inline constexpr const char* Avatar = "AvatarEmpire";
inline constexpr const char* AvatarFrame = "AvatarFrameEmpire";
inline constexpr const char* Flag = "SI";

inline constexpr const char* Knight = "Knight";
inline constexpr const char* Assassin = "Assassin";
inline constexpr const char* Blademaster = "Blademaster";
inline constexpr const char* Ranger = "Ranger";
inline constexpr const char* Forest = "Forest";
inline constexpr const char* Undead = "Undead";

inline constexpr const char* ClassLimit = "ClassLimit";
inline constexpr const char* OriginLimit = "OriginLimit";
inline constexpr const char* ClassNotAllowed = "ClassNotAllowed";
inline constexpr const char* OriginNotAllowed = "OriginNotAllowed";
inline constexpr const char* ArmySizeOverride = "ArmySizeOverride";

inline constexpr const char* RankedTournament = "classicRanked";
inline constexpr const char* GauntletTournament = "gauntlet"; // also used for raids
inline constexpr const char* FriendlyTournament = "bestOfThree";
inline constexpr const char* FriendlyChallenge = "BalancedFriendlyChallenge";
inline constexpr const char* RankedMode = "ranked-mode";
inline constexpr const char* RotationalSlot = "rotational-slot-1";
inline constexpr const char* Dungeon = "Dungeons";

inline constexpr const char* RankBefore = "RankGold1";
inline constexpr const char* RankAfter = "RankGold3";

inline constexpr const char* BronzeChest = "WoodenChest";
inline constexpr const char* SilverChest = "SilverChest";
inline constexpr const char* GoldChest = "GoldChest";
inline constexpr const char* MythicChest = "DragonChest";

inline constexpr const char* CrestFrame = "FrameShield";
inline constexpr const char* CrestIcon = "CrestSwords";
inline constexpr const char* CrestPattern = "PatternPlain";
inline constexpr const char* GuildLeague = "IceLeague";
inline constexpr const char* OtherGuildLeague = "ForestLeague";

}
