/*
 * Carries what BodykitController needs to paint a vehicle, in one of two ways chosen by
 * SwitchMask. When false, a mask texture, its scale and a set of colours go onto the vehicle's
 * materials; when true, materialMask replaces them and no texture name is kept. The mask is loaded
 * from the camouflage bundle only when it is first asked for.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>A camouflage: a mask with colours, or a material that replaces the vehicle's own.</summary>
public sealed class Pattern : Bodykit
{
    public readonly string maskPropertyKey;
    public readonly Vector2 scale;
    public readonly bool SwitchMask;
    public readonly Material? materialMask;
    public readonly string textureName;

    Texture? textureMask;

    public Pattern(PatternInEditor source)
        : base(source)
    {
        maskPropertyKey = source.maskPropertyKey;
        scale = source.scale;
        SwitchMask = source.SwitchMask;
        materialMask = source.materialMask;
        // ToDictionary throws on a repeated key, so a property may have one colour and a vehicle
        // one scale.
        PropertyKeysToColors = source.colors.ToDictionary();
        TanksToMaskScales = source.scales.ToDictionary();
        textureName = SwitchMask ? "" : source.textureMask ?? "";
        if (!SwitchMask && source.textureMask is null)
            Log.Error($"Texture mask of pattern {source} is NULL!");
    }

    public IReadOnlyDictionary<string, Color> PropertyKeysToColors { get; }
    public IReadOnlyDictionary<KX.Constants.TankKQ, Vector2> TanksToMaskScales { get; }

    /// <summary>Loaded on first use.</summary>
    public Texture? TextureMask
    {
        get
        {
            // Only a successful load is remembered; after a failure the next read tries again and
            // logs again.
            textureMask ??= BundleResourceManager.LoadResource<Texture>(
                AssetBundleManager.CamouflagesBundle,
                textureName
            );
            if (textureMask is null)
                Log.Error(
                    $"Camouflage #{id} wasn't defined or located in wrong directory instead of \"/Assets/Resources/{GameManager.CurrentResourcesFolder}/Camouflages\"!"
                );
            return textureMask;
        }
    }

    /// <summary>
    /// In the Jorvat edition, id 5 (Plover_4) gets its own scale if one is listed, otherwise the
    /// general one. Other editions ignore the id.
    /// </summary>
    public Vector2 GetScale(int tankId) =>
        GameData.IsGame(Game.Jorvat) ? TanksToMaskScales.GetValueOrDefault((KX.Constants.TankKQ)tankId, scale) : scale;
}
