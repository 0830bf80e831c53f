Bolt { power: 1.8 }
