/*
 * Keeps the current level in step with GraphicsQuality and finds material variants by building
 * their resource paths from names. SetQualityLevel stores the level, sets the shading keyword and
 * then tells listeners. ChangeObjectMaterials works on one object: SetMaterial uses the
 * MaterialSwitchers below it, or else swaps by name through VariantPath, ChangeMaterialQuality and
 * CheckMaterial. That path takes its level from Settings, whereas VariantOf uses
 * CurrentQualityLevel. The work is spread over frames, so objects are tested for null again after
 * a pause.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Presentation;

/// <summary>Holds the quality level of the picture, and swaps materials to the variants made for it.</summary>
public sealed class QualityManager : Component
{
    const int RenderersPerFrame = 20;

    public static QualityManager? Instance => Sole<QualityManager>.Instance;
    public static int CurrentQualityLevel { get; private set; }

    public static void SetQualityLevel(int newLevel)
    {
        if (newLevel == CurrentQualityLevel)
            return;
        // Both levels are written before the keyword is set and the signal sent, since the keyword
        // is worked out from CurrentQualityLevel.
        GraphicsQuality.Level = CurrentQualityLevel = newLevel;
        RunProjectDependentExecutions();
        Dispatcher.Send(EventId.QualityLevelChanged, newLevel);
    }

    public static void RunProjectDependentExecutions() =>
        GraphicsQuality.SetKeyword(GraphicsQuality.PlainShadingKeyword, CurrentQualityLevel == 0);

    /// <summary>Spread over frames; it may be stopped between any two.</summary>
    public static IEnumerator ChangeObjectMaterials(SceneObject? obj)
    {
        yield return SetMaterial(obj);
        // Comes after the swap, when the renderers no longer hold the materials they gave up.
        yield return Resources.ReleaseUnused();
    }

    public static IEnumerator SetMaterial(SceneObject? obj)
    {
        if (obj == null)
            yield break;
        // A single switcher anywhere below the object turns off the swap by name for the whole of
        // it.
        yield return obj.GetAllBelow<MaterialSwitcher>() is [_, ..] switchers
            ? SetMaterial(switchers)
            : SetMaterial(obj.GetAllBelow<MeshRenderer>(), obj.GetAllBelow<SceneryRenderer>());
        // The object may have been destroyed during the frames above, hence the second test.
        if (obj != null)
            Settings.RefreshBodykit(obj);
    }

    public static IEnumerator SetMaterial(MaterialSwitcher[] switchers)
    {
        // The filter is lazy: each switcher is tested just before its turn, after the pause that
        // follows the previous one.
        foreach (var switcher in switchers.Where(switcher => switcher != null))
        {
            switcher.Switch(Settings.GraphicsLevel);
            DT.Log("The material of {0} is switched", switcher.SceneObject.Name);
            yield return null;
        }
    }

    /// <summary>Without such a variant the renderer keeps its material.</summary>
    public static void ChangeMaterialQuality(MeshRenderer? rend, MaterialQualityLevel qLvl)
    {
        if (rend == null || rend.SharedMaterial is not { } current)
            return;
        if (CheckMaterial(rend, VariantPath(current, qLvl), out var variant))
            rend.SharedMaterial = variant;
    }

    /// <summary>The variant for the level in force; the material itself if it has none.</summary>
    public static Material VariantOf(Material material) =>
        Resources.Load<Material>(VariantPath(material, TierOf(CurrentQualityLevel))) ?? material;

    public static void ChangeMaterialQuality(MaterialQualityLevel qLvl)
    {
        foreach (var renderer in Stage.FindAll<MeshRenderer>())
            ChangeMaterialQuality(renderer, qLvl);
        Log.Info("Ready!");
    }

    public static void GetMaterialName(MaterialQualityLevel qLvl, ref string name)
    {
        // The name may be a whole path, as VariantPath passes it. "Hull_max (Instance)" becomes
        // "Hull" for mobile_default and "Hull_Umax" for pc_max; "Hull_Umax" becomes "Hull_max" for
        // mobile_max.
        name = name.Replace(" (Instance)", "");
        name = qLvl switch
        {
            MaterialQualityLevel.mobile_default => name.Replace("_max", "").Replace("_Umax", ""),
            MaterialQualityLevel.mobile_max => $"{name.Replace("_Umax", "")}_max",
            MaterialQualityLevel.pc_max => $"{name.Replace("_max", "")}_Umax",
            _ => name,
        };
    }

    public static bool CheckMaterial(MeshRenderer meshRenderer, string matName, out Material? mat)
    {
        // Only the part after the last slash is compared; without a slash LastIndexOf gives -1 and
        // the whole name is used. A variant already in place gives null and false, which spares
        // the load.
        var isInPlace = matName[(matName.LastIndexOf('/') + 1)..] == meshRenderer.SharedMaterial?.Name;
        mat = isInPlace ? null : Resources.Load<Material>(matName);
        return mat is not null;
    }

    protected override void OnCreated()
    {
        Sole<QualityManager>.Instance = this;
        CurrentQualityLevel = GraphicsQuality.Level;
    }

    /// <summary>
    /// Only 3 and 4 have variants of their own; any other level, higher ones included, gets the
    /// plain material.
    /// </summary>
    static MaterialQualityLevel TierOf(int level) =>
        level switch
        {
            4 => MaterialQualityLevel.pc_max,
            3 => MaterialQualityLevel.mobile_max,
            _ => MaterialQualityLevel.mobile_default,
        };

    static string VariantPath(Material material, MaterialQualityLevel tier)
    {
        var path = $"{GameManager.CurrentResourcesFolder}/Materials/{material.Name}";
        GetMaterialName(tier, ref path);
        return path;
    }

    static IEnumerator SetMaterial(MeshRenderer[] renderers, SceneryRenderer[] maps)
    {
        var tier = TierOf(Settings.GraphicsLevel);
        foreach (var map in maps)
            map.Material = Resources.Load<Material>(VariantPath(map.Material, tier)) ?? map.Material;
        for (var i = 0; i < renderers.Length; i++)
        {
            ChangeMaterialQuality(renderers[i], tier);
            // Pauses after the first renderer, then after the 21st, the 41st and so on. Renderers
            // destroyed meanwhile are skipped by the null test in ChangeMaterialQuality.
            if (i % RenderersPerFrame == 0)
                yield return null;
        }
    }
}
