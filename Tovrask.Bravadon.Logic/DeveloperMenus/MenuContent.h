#pragma once

// The content that developers' menus name. A test looks each of them up.
namespace Tovrask::Bravadon::Logic::MenuContent
{
inline constexpr const char* SoftCurrency = "SoftCurrency";
inline constexpr const char* PremiumCurrency = "PremiumCurrency";
inline constexpr const char* HeroCards = "EmpireHeroCurrency";
inline constexpr const char* ChampionCards = "ShadowAssassinCurrency";
inline constexpr const char* RewardTrackPoints = "RewardTrackPointsCurrency";
inline constexpr const char* TokenCreatives[] = {"BlueToken", "OrangeToken"};

inline constexpr const char* FeaturedItems[] = {"LavaKnight", "LightPriest", "IceSorcerer", "ForestAssassin",
    "UndeadRanger", "DesertBlademaster", "DesertHero"}; // of the token shop
inline constexpr const char* FeaturedHero = "ShadowHero";

inline constexpr const char* Tournament = "classic";
inline constexpr const char* Arena = "AmazonArena";
inline constexpr const char* LastLeague = "AmazonLeague";
inline constexpr const char* HighestRank = "RankMythic";
inline constexpr const char* Season = "Season1";
inline constexpr const char* CatchUpQuest = "win_tournaments"; // the backend's name

// On pictures of events and dungeons.
inline constexpr const char* EventCreative = "SwordArmy";
inline constexpr const char* ChallengeCreative = "EventsDice";
inline constexpr const char* EventChest = "GoldChest";
inline constexpr const char* SingleBattle = "singleBattle";
inline constexpr const char* Tokens = "TokenCurrency";
inline constexpr const char* BoostModifier = "Fervour";
inline constexpr const char* BoostedClass = "Blademaster";
inline constexpr const char* ForbiddenClass = "Ranger";
}
