MessageBoxContent { picture: "sprites/system/Maintenance.svg"; key: "server_maintenance.explanation" }
