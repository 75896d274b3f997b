using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;

namespace Jorvat.Game.Presentation;

/// <summary>Outlines its vehicle while the player aims at it. It overrides renderers, since vehicles share materials.</summary>
public sealed class VehicleMarker : Component
{
    const float OutlineWidth = 0.02f;
    const float ZoomedOutlineWidth = 0.005f;
    const float SettlingSeconds = 0.5f;

    Renderer[]? outlined;
    bool marked;

    public static bool IsZoomed => BattleCamera.Instance is { IsZoomed: true };

    /// <summary>Ignored in the vehicle's first half second, while its parts are still being fitted.</summary>
    public void SetMarkedStatus(bool status)
    {
        if (outlined is null || status == marked)
            return;
        marked = status;
        Draw();
    }

    protected override void OnCreated() => CallLater(SettlingSeconds, Initialize);

    // Tracks wear the tag against paint. Left out here, they would be filled by the outline of the wheels inside them.
    static bool TakesOutline(Renderer renderer) =>
        renderer is not ParticleEmitter
        && renderer.SceneObject is var part
        && (
            part.Tag != BodykitController.IGNORE_MATERIAL_TAG || part.Name.StartsWith("Track", StringComparison.Ordinal)
        )
        && !part.Name.Contains("hadow")
        && part.Get<StickerKit>() is null;

    void Initialize()
    {
        this.Listen(EventId.ZoomStateChanged, Draw);
        outlined = Array.FindAll(SceneObject.GetAllBelow<Renderer>(includeInactive: true), TakesOutline);
    }

    void Draw()
    {
        foreach (var renderer in outlined ?? [])
        {
            renderer.Overrides.SetColor(MaterialKeys.OutlineColor, Color.Red);
            renderer.Overrides.SetFloat(MaterialKeys.OutlineWidth, IsZoomed ? ZoomedOutlineWidth : OutlineWidth);
            renderer.Overrides.SetFloat(MaterialKeys.Outline, marked ? 1 : 0);
        }
    }
}
