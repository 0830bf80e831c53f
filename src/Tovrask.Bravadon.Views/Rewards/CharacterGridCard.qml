GridCard {
    rewardCard: face
    faceIntro: face.intro

    CharacterRewardCard { id: face }
}
