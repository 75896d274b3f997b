namespace Jorvat.Game.Analytics;

/// <summary>The labels of the second level of a metrics event's tree.</summary>
public enum ParameterLevel2
{
    FailRoomCreation,
    FailRoomConnection,
    LeaveBattleWithError,
    FailBattleStart,
    FailBattleEnd,
    FailBuyInApp,
    FailBuyInGame,
    CorrectBattleEnd,
    Create,
    Join,
    Leave,
    Disbandment,
}
