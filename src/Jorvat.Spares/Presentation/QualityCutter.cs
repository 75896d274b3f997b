/*
 * On start and on each QualityLevelChanged, picks one setting for the present level and switches
 * its two lists of objects. Objects named only in other settings are left as they are.
 */
using Jorvat.Game.Tools;

namespace Jorvat.Spares.Presentation;

/// <summary>Switches objects on and off by the quality level.</summary>
public sealed class QualityCutter : Component
{
    public QualityCutterSetting[] settings = [];

    public void Refresh()
    {
        var currentSetting = FindCurrentSetting();
        // Disabling comes first, so an object in both lists ends up enabled.
        MiscTools.SetObjectsActivity(currentSetting?.objectsToDisable, false);
        MiscTools.SetObjectsActivity(currentSetting?.objectsToEnable, true);
    }

    protected override void OnCreated() => this.Listen(EventId.QualityLevelChanged, Refresh);

    protected override void OnStarted() => Refresh();

    QualityCutterSetting? FindCurrentSetting()
    {
        // Takes the highest entry not above the present level: of 0, 2 and 4, level 3 gets 2. If
        // all lie above it, the first in the array serves.
        if (settings.Length > 0)
            return settings
                    .Where(entry => entry.qualityLevel <= GraphicsQuality.Level)
                    .MaxBy(entry => entry.qualityLevel)
                ?? settings[0];
        Log.Error("Quality cutter settings not found!", SceneObject);
        return null;
    }

    public sealed record QualityCutterSetting(
        int qualityLevel,
        SceneObject[] objectsToEnable,
        SceneObject[] objectsToDisable
    );
}
