Bolt { size: 1.8 }
