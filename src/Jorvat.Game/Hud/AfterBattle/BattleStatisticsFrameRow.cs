namespace Jorvat.Game.Hud;

/// <summary>One named figure of the last battle.</summary>
public sealed class BattleStatisticsFrameRow : Component
{
    public required Label statFieldName;
    public required Label statValue;
}
