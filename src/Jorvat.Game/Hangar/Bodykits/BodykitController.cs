/*
 * Keeps copies of a model's unpainted materials and uses them to take paint off again before other
 * paint goes on. Init comes first, while the model is still unpainted, since what it collects then
 * counts as the bare look. DrawCamouflage then either colours the existing materials through a
 * mask or replaces them with the camouflage's own, depending on SwitchMask. The blob shadow is
 * handled apart from the paint: it follows the quality level, through an event and whenever the
 * component is enabled.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Hangar;

/// <summary>Paints the vehicle model below it, shows its decal, and decides whether it has a blob shadow.</summary>
public sealed class BodykitController : Component
{
    const int SHADOW_PLANE_MAX_QUALITY_LEVEL = 2;
    public const string IGNORE_MATERIAL_TAG = "IgnoreMaterial";
    const string ALPHA_TEXTURE = "_AlphaTex";
    const string MAIN_TEXTURE = MaterialKeys.MainTexture;
    const string NORMAL_MAP = "_BumpMap";

    public bool enableShadowPlane;

    /// <summary>The families of materials that a camouflage may paint.</summary>
    public string[] patternShaders = [];

    readonly Dictionary<string, List<Material>> defaultMaterials = [];

    /// <summary>The unpainted materials of each renderer.</summary>
    Dictionary<Renderer, Material[]> defMat = [];
    SceneObject? shadowPlane;

    public Pattern? CurrentCamo { get; private set; }

    /// <summary>
    /// Searched anew at each use, so renderers of a replaced model are found. Inactive parts are
    /// included, and objects with the ignore tag keep their materials through painting and
    /// resetting.
    /// </summary>
    IEnumerable<Renderer> Renderers =>
        SceneObject
            .GetAllBelow<Renderer>(includeInactive: true)
            .Where(renderer => renderer.SceneObject.Tag != IGNORE_MATERIAL_TAG);

    public void Init()
    {
        RefreshDefaultMaterials();
        SetShadowPlane();
        CollectCamouflageMaterials();
    }

    public void RefreshDefaultMaterials()
    {
        foreach (var shader in patternShaders)
            defaultMaterials[shader] = CollectPaintableMaterials(shader, searchInShared: true);
        // All is also true for an empty set, so a model with no patternShaders gets this warning
        // too.
        if (defaultMaterials.Values.All(found => found.Count == 0))
            Log.Warning("Check BodykitController.patternShader and actual vehicle material shader for matching!");
    }

    /// <summary>
    /// Copies are stored so that colours set later on a renderer's materials do not reach the bare
    /// set.
    /// </summary>
    public void CollectCamouflageMaterials() =>
        defMat = Renderers.ToDictionary(renderer => renderer, renderer => Copies(renderer.Materials));

    /// <summary>
    /// OfType drops empty slots, so Shader is not read from null.
    /// </summary>
    public List<Material> CollectPaintableMaterials(string targetShader, bool searchInShared) =>
        [
            .. Renderers
                .SelectMany(renderer => searchInShared ? renderer.SharedMaterials : renderer.Materials)
                .OfType<Material>()
                .Where(material => material.Shader == targetShader),
        ];

    public void RefreshCurrentMaterials() => DrawCamouflage(CurrentCamo, 0);

    public void DrawCamouflage(Pattern? camo, int tankId)
    {
        // True for null and for a mask camouflage: the first only needs the paint removed, the
        // second needs the original shaders back so that patternShaders match again. A replacing
        // camouflage skips the reset because it overwrites the slots anyway.
        if (camo is not { SwitchMask: true })
            ResetCamouflageMaterial();
        // Must follow the reset, which sets CurrentCamo to null.
        CurrentCamo = camo;
        if (camo is { SwitchMask: false })
            PaintabledMaterial(camo, tankId);
        else if (camo is not null)
            RefreshCamouflageMaterials(camo);
    }

    /// <summary>The stored materials may be of another quality level, so their variants are taken.</summary>
    public void ResetCamouflageMaterial()
    {
        CurrentCamo = null;
        // Hands out fresh copies again, so the next paint leaves the stored materials bare.
        foreach (var (renderer, unpainted) in Unpainted())
            renderer.Materials = Copies(unpainted.Select(QualityManager.VariantOf));
    }

    public void PaintabledMaterial(Pattern camo, int tankId)
    {
        // Only materials whose shader is listed in patternShaders are touched; other slots on the
        // same renderer stay as they are.
        foreach (
            var material in patternShaders.SelectMany(shader =>
                CollectPaintableMaterials(shader, searchInShared: false)
            )
        )
        {
            material.SetTexture(camo.maskPropertyKey, camo.TextureMask);
            material.SetTextureScale(camo.maskPropertyKey, camo.GetScale(tankId));
            foreach (var (key, color) in camo.PropertyKeysToColors)
                material.SetColor(key, color);
        }
    }

    /// <summary>Gives every slot the camouflage's own material, but keeps the model's maps.</summary>
    public void RefreshCamouflageMaterials(Pattern camo)
    {
        // Without a replacement material the model keeps its present look, although DrawCamouflage
        // has already recorded the camouflage as current.
        if (camo.materialMask is not { } replacement)
            return;
        // Each slot gets its own copy of the replacement, since the maps written into it differ
        // from slot to slot.
        foreach (var (renderer, _) in Unpainted())
            renderer.Materials = [.. renderer.Materials.Select(current => WithMapsOf(current, replacement.Copy()))];
    }

    public void DrawDecal(Decal? decal)
    {
        foreach (var sticker in SceneObject.GetAllBelow<StickerKit>(includeInactive: true))
            sticker.TryActivate(decal);
    }

    public void SetShadowPlane()
    {
        if (!enableShadowPlane)
            return;
        // The plane is looked up only while none is held; after that, calls just switch it.
        if (shadowPlane == null)
            shadowPlane = SceneObject.GetBelow<ShadowPlane>()?.SceneObject;
        if (shadowPlane == null)
        {
            Log.Warning("Shadow plane not found.");
            return;
        }

        // The hangar can force the shadow for players who are not VIP. The scene test stands
        // first, so HangarController.Instance is not read outside the hangar.
        var forced =
            GameData.IsHangarScene && !ProfileInfo.IsPlayerVip && HangarController.Instance!.forceShadowPlaneShow;
        // Unless forced, levels up to 2 show the plane and level 3 hides it.
        shadowPlane.IsActive = forced || GraphicsQuality.Level <= SHADOW_PLANE_MAX_QUALITY_LEVEL;
    }

    protected override void OnCreated() => this.Listen(EventId.QualitySettingsChanged, FollowQuality);

    /// <summary>
    /// Catches up with the present quality level each time the model is enabled.
    /// </summary>
    protected override void OnEnabled() => FollowQuality();

    /// <summary>A new level takes effect some frames after the settings are saved, and also for models that are put away.</summary>
    void FollowQuality()
    {
        // Before SetShadowPlane has found a plane there is nothing to update, so a quality change
        // neither starts a search nor logs a warning.
        if (shadowPlane != null)
            SetShadowPlane();
    }

    /// <summary>The stored materials of the living renderers; taken anew when the model was replaced.</summary>
    IEnumerable<KeyValuePair<Renderer, Material[]>> Unpainted()
    {
        // Null in two cases: nothing collected yet, or a first renderer that has been destroyed,
        // which the engine's comparison treats as null. Both call for a new collection.
        if (defMat.Keys.FirstOrDefault() == null)
            CollectCamouflageMaterials();
        // Leaves out single renderers destroyed since the collection, so callers can assign
        // materials without a check.
        return defMat.Where(entry => entry.Key != null);
    }

    static Material[] Copies(IEnumerable<Material?> materials) =>
        [.. materials.OfType<Material>().Select(material => material.Copy())];

    static Material WithMapsOf(Material? model, Material paint)
    {
        // An empty slot has no maps to hand over, so the paint goes on as it is.
        if (model is null)
            return paint;
        foreach (var map in (ReadOnlySpan<string>)[ALPHA_TEXTURE, MAIN_TEXTURE, NORMAL_MAP])
            paint.SetTexture(map, model.GetTexture(map));
        // The tiling has to go along with the main texture, or the model's map would be laid out
        // at the paint's scale.
        paint.MainTextureScale = model.MainTextureScale;
        return paint;
    }
}
