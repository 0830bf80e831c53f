import Tovrask.Bravadon.Views

// The battle's world stays to be seen behind the screen.
StateWorldView {}
