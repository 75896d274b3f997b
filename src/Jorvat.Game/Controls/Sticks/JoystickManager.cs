/*
 * Gathers the screen areas that the turret joystick must leave to other controls. Controls
 * register through AddDeadZone, and ReplaceButtons then clears the joystick's excluded areas and
 * builds them anew from the whole list. The same rebuild runs at the start and when the main tank
 * appears. SetMaintenanceMode only records the mode, and while that is Maintenance a rebuild does
 * nothing, so areas changed meanwhile reach the joystick with the next ReplaceButtons call after
 * it.
 */
using Jorvat.Game.Hud;

namespace Jorvat.Game.Controls;

/// <summary>Knows the scene's on-screen controls, and keeps the turret joystick off the buttons among them.</summary>
public sealed class JoystickManager : Component, IMaintenanceControl
{
    const int AfterOthers = 4;

    /// <summary>
    /// Entries may be null and are skipped. A button stays listed even while it wants no dead zone,
    /// since it is asked again at each rebuild.
    /// </summary>
    public List<AbstractClassForButtons?> AllButtonOnSceneForDeadZones = [];

    Mode currentControlState;

    public static JoystickManager? Instance => Sole<JoystickManager>.Instance;

    /// <summary>The movement joysticks, the left one first.</summary>
    public IReadOnlyList<JoystickController> Items => field ??= [JoystickController];
    public required JoystickController JoystickController { get; init; }
    /// <summary>
    /// Null in a scene without a turret joystick; buttons are still collected then, but
    /// ReplaceButtons returns early.
    /// </summary>
    public FloatSpeedXYJoystick? FloatSpeedXYJoystick { get; init; }
    public required FireButtonBase FireButton { get; init; }
    public required ZoomButton ZoomButton { get; init; }
    public required CruiseControl CruiseControl { get; init; }
    public required Module_ConsumableButtons Module_ConsumableButtons { get; init; }
    public required Module_TurretRotationIndicator Module_TurretRotationIndicator { get; init; }
    public float HorizontalGyroQualifier { get; init; }
    public float VerticalGyroQualifier { get; init; }

    /// <summary>All the controls, in the order in which the layout editor deals with them.</summary>
    public Component[] Widgets =>
        [
            .. new Component?[] { ZoomButton, CruiseControl, Module_TurretRotationIndicator, Module_ConsumableButtons }
                .Concat(Module_ConsumableButtons.buttons)
                .Concat([FloatSpeedXYJoystick, JoystickController, FireButton])
                .OfType<Component>(),
        ];

    public void SetMaintenanceMode(Mode mode) => currentControlState = mode;

    public void AddDeadZone(AbstractClassForButtons button)
    {
        AllButtonOnSceneForDeadZones.Add(button);
        ReplaceButtons();
    }

    /// <summary>Tells the turret joystick anew where the buttons are.</summary>
    public void ReplaceButtons()
    {
        if (currentControlState == Mode.Maintenance || FloatSpeedXYJoystick == null)
            return;
        // Without clearing first, the old rectangles of moved or hidden buttons would stay
        // excluded.
        FloatSpeedXYJoystick.ClearAreaExcepts();
        foreach (var button in AllButtonOnSceneForDeadZones)
            if (button != null && button.NeedDeadzone())
                FloatSpeedXYJoystick.AddAreaExcepts(button.Coord());
    }

    protected override void OnCreated()
    {
        Sole<JoystickManager>.Instance = this;
        this.Listen(EventId.MainTankAppeared, (_, _) => ReplaceButtons(), AfterOthers);
    }

    protected override void OnStarted() => ReplaceButtons();
}
