namespace Jorvat.Art.Props;

/// <summary>How a piece of scenery takes part in a battle.</summary>
public enum PropRole
{
    /// <summary>Stands for good; stops vehicles and shells with its blocks, if it has any.</summary>
    Fixed,

    /// <summary>Stands for good and is solid all through, like a boulder.</summary>
    Convex,

    /// <summary>Grass and flowers: no shadow, no collider, seen only from near.</summary>
    Detail,

    /// <summary>Falls over when hit, and leaves its remains standing.</summary>
    Topples,

    /// <summary>Turns into its remains when hit.</summary>
    Shatters,
}
