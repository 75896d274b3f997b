namespace Jorvat.Engine.Navigation;

/// <summary>How far a path leads.</summary>
public enum PathStatus
{
    /// <summary>The start or the goal is far from any free ground; there are no corners.</summary>
    Invalid,

    /// <summary>To the nearest place that can be reached.</summary>
    Partial,
    Complete,
}
