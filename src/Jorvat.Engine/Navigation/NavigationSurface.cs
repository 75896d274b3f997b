using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Navigation;

/// <summary>Makes a baked grid the one on which <see cref="Navigator"/> answers.</summary>
public sealed class NavigationSurface : Component
{
    public required NavigationGrid grid;

    /// <summary>How far above the ground corners are given: the height of a vehicle's own position.</summary>
    public float lift;

    PathFinder? finder;

    protected override void OnEnabled() => Navigator.Finder = finder ??= new PathFinder(grid) { Lift = lift };

    protected override void OnDisabled()
    {
        if (Navigator.Finder == finder)
            Navigator.Finder = null;
    }
}
