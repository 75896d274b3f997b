/*
 * Collects materials in a static set that outlives its managers; one registered twice is still
 * destroyed once, when the next manager is created.
 */
namespace Jorvat.Game.Presentation;

/// <summary>Destroys the registered materials whenever a manager is created.</summary>
public sealed class MaterialManager : Component
{
    static readonly HashSet<Material> materialsRegistry = [];

    public static void RegisterMaterial(Material material) => materialsRegistry.Add(material);

    protected override void OnCreated()
    {
        foreach (var material in materialsRegistry)
            material.Destroy();
        materialsRegistry.Clear();
    }
}
