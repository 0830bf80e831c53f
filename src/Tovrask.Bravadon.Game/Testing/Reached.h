#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

namespace Tovrask::Bravadon::Views
{
class GuildHubStateUiView;
}

// Functions that take a player to some point of the game before a test begins. They work with any fixture that plays
// the game.
namespace Tovrask::Bravadon::Game
{

// Replaces the player with a prepared one from `content/players`, such as "Everything".
void LoadPreparedPlayer(PlayedGame& game, const std::string& name);

void ReachQuests(PlayedGame& game);
void ReachEvents(PlayedGame& game); // opens the events screen with all kinds of events
inline constexpr int PrestigeForAllEvents = 650;

void Connect(PlayedGame& game);     // waits for the connection to the social server
void ReachGuilds(PlayedGame& game); // connects and gives enough prestige to found a guild

// joins a guild as a soldier who has already seen its rules, and opens the guild screen
Views::GuildHubStateUiView& EnterGuild(PlayedGame& game);

void PlayFast(PlayedGame& game); // speeds up the battle that is shown

}
