import "../Shop"

NoticeCell { key: "guild_smithy.shop_notice"; icon: "sprites/guilds/Smithy.svg" }
