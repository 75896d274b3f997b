namespace Jorvat.Spares.Foundation;

/// <summary>Sorts the hits of a ray, nearest first.</summary>
public sealed class RaycastComparer : IComparer<CastHit>
{
    public int Compare(CastHit a, CastHit b) => a.Distance.CompareTo(b.Distance);
}
