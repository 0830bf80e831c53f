import "../Rewards"

RewardsTooltip { titleKey: "guild.weekly_rewards" }
