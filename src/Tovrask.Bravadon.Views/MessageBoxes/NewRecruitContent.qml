import Tovrask.Bravadon.Views

MessageBoxContent {
    picture: "sprites/system/Recruit.svg"

    AudioEventBehaviour { audioEventData: "audio/interface/Reward" }
}
