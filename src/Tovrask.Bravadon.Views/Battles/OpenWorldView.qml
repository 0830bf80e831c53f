import Tovrask.Bravadon.Views

// The world stays to be seen behind the screen.
StateWorldView {}
