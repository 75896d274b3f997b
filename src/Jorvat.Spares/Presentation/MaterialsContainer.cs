/*
 * Walks the tree once, inactive objects included, and swaps each shared material for a copy that
 * is reused wherever the same material turns up. Materials and GetMaterials run Init themselves,
 * so callers need not.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Spares.Presentation;

/// <summary>Gives its tree one private copy of each material, so that they can be changed together.</summary>
public sealed class MaterialsContainer : Component
{
    public string ignoreTag = BodykitController.IGNORE_MATERIAL_TAG;

    readonly Dictionary<Material, Material> processMaterials = [];

    public IReadOnlyCollection<Material> Materials
    {
        get
        {
            Init();
            return processMaterials.Values;
        }
    }

    public List<Material> GetMaterials(string shader) => [.. Materials.Where(material => material.Shader == shader)];

    public void Init()
    {
        // A second pass would copy the copies; a filled dictionary prevents it.
        if (processMaterials.Count > 0)
            return;
        // The tag is checked on the renderer's own object, so untagged children of a tagged object
        // are still processed.
        foreach (var renderer in SceneObject.GetAllBelow<Renderer>(includeInactive: true))
            if (renderer.SceneObject.Tag != ignoreTag)
                renderer.SharedMaterials = [.. renderer.SharedMaterials.Select(CopyOf)];
    }

    /// <summary>
    /// Empty slots stay null, which keeps the number and order of the renderer's materials.
    /// </summary>
    Material? CopyOf(Material? shared) =>
        shared is null
            ? null
            : processMaterials.GetValueOrDefault(shared) ?? (processMaterials[shared] = shared.Copy());
}
