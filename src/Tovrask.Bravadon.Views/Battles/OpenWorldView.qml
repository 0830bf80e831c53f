import Tovrask.Bravadon.Views

// The world stays visible behind the screen.
StateWorldView {}
