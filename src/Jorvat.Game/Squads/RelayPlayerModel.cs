namespace Jorvat.Game.Squads;

/// <summary>A member of a squad.</summary>
public sealed class RelayPlayerModel
{
    public byte Fuel { get; init; }

    public int ID { get; init; }
}
