/*
 * Puts on the holder's own MeshRenderer the material whose minimum level is the highest one not
 * above the given level.
 */
namespace Jorvat.Game.Presentation;

/// <summary>Gives its renderer the best material that a graphics level allows.</summary>
public sealed class MaterialSwitcher : Component
{
    public required Setting[] settings;

    public void Switch(int graphicsLevel) => Apply(settings, graphicsLevel, SceneObject);

    internal static void Apply(Setting[] settings, int graphicsLevel, SceneObject holder)
    {
        // With minimums 0, 2 and 4, level 3 takes the 2; if none qualifies, the renderer is left
        // alone.
        if (
            settings.Where(entry => entry.minGraphicsLevel <= graphicsLevel).MaxBy(entry => entry.minGraphicsLevel) is
            { } best
        )
            holder.Get<MeshRenderer>()?.SharedMaterial = best.material;
    }

    public sealed record Setting(int minGraphicsLevel, Material material);
}
