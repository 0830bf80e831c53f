import Tovrask.Bravadon.Views

// The battle that is over stays to be seen.
StateWorldView {}
