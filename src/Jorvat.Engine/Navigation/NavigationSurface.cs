using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Navigation;

/// <summary>Makes a baked grid the one on which <see cref="Navigator"/> answers.</summary>
public sealed class NavigationSurface : Component
{
    public required NavigationGrid grid;

    PathFinder? finder;

    protected override void OnEnabled() => Navigator.Finder = finder ??= new PathFinder(grid);

    protected override void OnDisabled()
    {
        if (Navigator.Finder == finder)
            Navigator.Finder = null;
    }
}
