MessageBoxContent { picture: "sprites/system/Maintenance.svg"; key: "server_maintenance.friends" }
