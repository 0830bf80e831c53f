import Tovrask.Bravadon.Views

// An empty world view, for screens behind which the world stays visible.
StateWorldView {}
