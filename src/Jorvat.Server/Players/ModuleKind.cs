namespace Jorvat.Server.Players;

/// <summary>The parts of a vehicle that can be upgraded.</summary>
public enum ModuleKind
{
    None,
    Cannon,
    Reloader,
    Armor,
    Engine,
    Tracks,
}
