namespace Jorvat.Engine.Navigation;

/// <summary>A rectangle of free cells, with what the latest search noted about it.</summary>
sealed class Patch
{
    public CellRange Cells;

    /// <summary>The number of the search that wrote the fields below.</summary>
    public int Search;
    public bool IsSettled;
    public float Cost;
    public Patch? CameFrom;

    /// <summary>The stretch of border shared with <see cref="CameFrom"/>, and where the search crossed it.</summary>
    public Gate Gate;
    public Vector2 Entry;
}
