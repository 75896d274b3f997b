namespace Jorvat.Game.Economy;

/// <summary>What a video is watched for.</summary>
public enum AdsRewardType
{
    ModuleDeliver,
    BattleX2,
    WheelOfFortune,
}
