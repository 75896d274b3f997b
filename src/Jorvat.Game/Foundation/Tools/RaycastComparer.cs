namespace Jorvat.Game.Foundation.Tools;

/// <summary>Sorts the hits of a ray, nearest first.</summary>
public sealed class RaycastComparer : IComparer<RaycastHit>
{
    public int Compare(RaycastHit a, RaycastHit b) => a.Distance.CompareTo(b.Distance);
}
