namespace Jorvat.Game.Controls;

/// <summary>The stored settings of the controls, with the defaults that their pages show.</summary>
public static class ControlSettings
{
    const string MouseControlKey = "MouseControl";
    const string TouchScreenKey = "HadTouchScreen";
    const string TurretControlTypeKey = "TurretControlType";

    public static readonly StoredShare TurretRotationSensitivity = new("TurretRotationSensitivity", 0.5f);
    public static readonly StoredShare CameraDistance = new("CamToTankScrollValue", 1);
    public static readonly StoredShare MoveSensitivityX = new("MoveJXSensibility", 0.5f);
    public static readonly StoredShare MoveSensitivityY = new("MoveJYSensibility", 0.5f);
    public static readonly StoredShare MoveDeadZoneX = new("MoveJDeadZoneX", 0.07f);
    public static readonly StoredShare MoveDeadZoneY = new("MoveJDeadZoneY", 0.3f);

    public static bool IsMouseControlled
    {
        get => SettingsStore.GetInt(MouseControlKey) == 1;
        set => SettingsStore.SetBool(MouseControlKey, value);
    }

    /// <summary>A <see cref="FloatSpeedXYJoystick.TypeJoystick"/>.</summary>
    public static int TurretControlType
    {
        get => SettingsStore.GetInt(TurretControlTypeKey);
        set => SettingsStore.SetInt(TurretControlTypeKey, value);
    }

    /// <summary>Without a touch screen the mouse aims. A stored choice holds only for the kind of screen it was made on.</summary>
    public static void ChooseForDevice()
    {
        var touch = App.Device.HasTouchScreen;
        if (!SettingsStore.Has(MouseControlKey) || SettingsStore.GetBool(TouchScreenKey) != touch)
            IsMouseControlled = !touch;
        SettingsStore.SetBool(TouchScreenKey, touch);
    }
}
