namespace Jorvat.Game.Analytics;

/// <summary>The labels of the third level of a metrics event's tree.</summary>
public enum ParameterLevel3
{
    Normal,
    Error,
    Level,
    Sale,
    Upgrade,
    Unit,
    AfterInstallationsDay,
    Amount,
    Product,
    Market,
}
