/*
 * Moves the widgets together, so that the middle of their joint bounds lands on this object and
 * their spacing stays.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Centres a group of widgets on its own position.</summary>
public sealed class Centerer : Component
{
    public required Widget[] renderers;

    public void AlignObjects()
    {
        // Aggregate without a seed throws on an empty sequence.
        if (renderers.Length == 0)
            return;
        var center = renderers.Select(widget => widget.WorldRect).Aggregate((all, next) => all.Union(next)).Center;
        Vector3 shift = new(SceneObject.Position.XY() - center, 0);
        foreach (var widget in renderers)
            widget.SceneObject.Position += shift;
    }
}
