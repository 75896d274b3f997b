/*
 * Turns the scene's decals that the server's "decals" list offers into shop items.
 */
namespace Jorvat.Game.Hangar;

/// <summary>All decals.</summary>
public sealed class DecalPool : BodykitPool<Decal>
{
    protected override Decal[] GetItems() => [.. Import<DecalInEditor>("decals").Select(source => new Decal(source))];
}
