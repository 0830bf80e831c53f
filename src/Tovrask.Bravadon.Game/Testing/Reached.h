#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

namespace Tovrask::Bravadon::Views
{
class GuildHubStateUiView;
}

// What a player may have reached before a test begins, whichever fixture plays the game.
namespace Tovrask::Bravadon::Game
{

void ReachQuests(PlayedGame& game);
void ReachEvents(PlayedGame& game); // Leads to their screen, with all kinds on it.
inline constexpr int PrestigeForAllEvents = 650;

void Connect(PlayedGame& game);     // to the social server
void ReachGuilds(PlayedGame& game); // connected, and far enough to found one

Views::GuildHubStateUiView& EnterGuild(PlayedGame& game); // as a soldier who knows the rules

void PlayFast(PlayedGame& game); // the battle that is shown

}
