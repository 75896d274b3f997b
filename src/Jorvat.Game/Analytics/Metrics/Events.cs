namespace Jorvat.Game.Analytics;

/// <summary>The events of the metrics service, which knows each by its friendly text.</summary>
public enum Events
{
    Reward_V02,
    BuyInApp_V02,
    BuyInGame_V02,
    Completion_V02,
    Visit_V02,
    Battle_V02,
    Other_V02,
    Technical_V02,
    Test_V02,
}
