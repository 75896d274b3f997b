/*
 * Passes each property straight to a stored setting and keeps no copy, so a change made elsewhere
 * is seen at the next read. The turret sensibility has its own entry here, while the others belong
 * to ControlSettings and are shared with whatever else uses it.
 */
using Jorvat.Game.Controls;

namespace Jorvat.Spares.Controls;

/// <summary>The tuning of the joysticks as plain properties, each kept in the settings store.</summary>
public sealed class InputSettingsSaveLoad : Component
{
    /// <summary>
    /// Static, so all instances work on the same entry; 0.5 is the default passed to it.
    /// </summary>
    static readonly StoredShare StoredTurretSensibility = new("TurretSensibility", 0.5f);

    public float TurretSensibility
    {
        get => StoredTurretSensibility.Value;
        set => StoredTurretSensibility.Value = value;
    }

    public float SensetivityX
    {
        get => ControlSettings.MoveSensitivityX.Value;
        set => ControlSettings.MoveSensitivityX.Value = value;
    }

    public float SensetivityY
    {
        get => ControlSettings.MoveSensitivityY.Value;
        set => ControlSettings.MoveSensitivityY.Value = value;
    }

    public float DeadZoneX
    {
        get => ControlSettings.MoveDeadZoneX.Value;
        set => ControlSettings.MoveDeadZoneX.Value = value;
    }

    public float DeadZoneY
    {
        get => ControlSettings.MoveDeadZoneY.Value;
        set => ControlSettings.MoveDeadZoneY.Value = value;
    }

    public int TurretTypeIndex
    {
        get => ControlSettings.TurretControlType;
        set => ControlSettings.TurretControlType = value;
    }

    public void ResetToDefault()
    {
        StoredTurretSensibility.Reset();
        ControlSettings.MoveSensitivityX.Reset();
        ControlSettings.MoveSensitivityY.Reset();
        ControlSettings.MoveDeadZoneX.Reset();
        ControlSettings.MoveDeadZoneY.Reset();
        // This one is a plain int with no Reset to call, so its default of 0 is written through
        // the property.
        TurretTypeIndex = 0;
    }
}
