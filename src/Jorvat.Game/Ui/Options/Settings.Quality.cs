/*
 * Chooses a graphics level and brings the scene to it. InitGraphics takes the stored level, or one
 * derived from the device, selects its toggle and starts SetQuality. That routine swaps the
 * scenery's materials, waits for this to end, then sets the renderer's level and sends
 * QualitySettingsChanged. The level and the running swap are static, so they do not belong to a
 * single Settings instance.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Ui;

public sealed partial class Settings
{
    const string GraphicsLevelKey = "GraphicsLevel";
    const int UltraLevel = 4;

    public static int graphicsLevel = UltraLevel;
    static Routine? materialSwap;

    /// <summary>One toggle for each level.</summary>
    public required ToggleGroup graphics;

    public static int GraphicsLevel => graphicsLevel;

    static bool IsPowerfulDevice =>
        App.Device is { Kind: DeviceKind.Desktop or DeviceKind.Console, HasGraphicsCard: true };

    /// <summary>Brings the scenery's materials, and then the renderer, to the chosen level.</summary>
    public static IEnumerator SetQuality()
    {
        // A swap still under way for an earlier level must not go on changing the same materials.
        materialSwap?.Stop();
        if (QualityManager.Instance is { } quality && FindScenery() is { } scenery)
            yield return materialSwap = quality.StartRoutine(QualityManager.ChangeObjectMaterials(scenery));
        QualityManager.SetQualityLevel(graphicsLevel);
        Dispatcher.Send(EventId.QualitySettingsChanged, new EventInfo_SimpleEvent());
    }

    /// <summary>Paints a vehicle anew after its materials were swapped.</summary>
    public static void RefreshBodykit(SceneObject? vehicle)
    {
        var bodykit = vehicle?.Get<BodykitController>();
        bodykit?.RefreshDefaultMaterials();
        bodykit?.RefreshCurrentMaterials();
    }

    /// <summary>
    /// Without a level root the scenery is found by name, so the scene object's name must match:
    /// the scene scnb_Desert needs Level_Desert.
    /// </summary>
    static SceneObject? FindScenery() =>
        Map.LevelObjectsRoot
        ?? Stage.Find(
            GameData.IsHangarScene
                ? $"Hangar_{GameData.ClearGameFlags(GameData.CurrentGame)}_{(ProfileInfo.IsPlayerVip ? "Premium" : "Standart")}"
                : $"Level_{Stage.SceneName.Replace("scnb_", "")}"
        );

    void InitGraphics()
    {
        var highest = graphics.Toggles.Count - 1;
        // Only one of the lowest and the ultra toggle is offered, depending on the device.
        if (highest >= UltraLevel)
        {
            graphics.Toggles[0].SceneObject.IsActive = !IsPowerfulDevice;
            graphics.Toggles[UltraLevel].SceneObject.IsActive = IsPowerfulDevice;
        }
        // The first match wins: on a device that is not powerful, 512 MB gives 0, 3000 MB with a
        // graphics card gives 3, and 1500 MB gives 2.
        var byDevice = IsPowerfulDevice
            ? UltraLevel
            : App.Device switch
            {
                { MemoryMegabytes: < 700 } => 0,
                { MemoryMegabytes: > 2100, HasGraphicsCard: true } => 3,
                _ => 2,
            };
        // With three toggles highest is 2, so a stored 4 becomes 2. The group needs at least one
        // toggle, as Math.Clamp throws when the maximum is below the minimum.
        graphics.SelectedIndex = graphicsLevel = Math.Clamp(
            SettingsStore.GetInt(GraphicsLevelKey, byDevice),
            0,
            highest
        );
        StartRoutine(SetQuality());
    }
}
