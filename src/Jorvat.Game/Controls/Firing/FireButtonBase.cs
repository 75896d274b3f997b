/*
 * Copies the held state of a screen button to the touch controller on each input update, under the
 * index of the shell type. The Down and Up handlers are hooks for derived buttons, and the
 * controller's state does not pass through them. Reloading is only a flag here: SimulateReloading
 * raises it and WeaponReloaded lowers it for the matching shell type.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Controls;

/// <summary>The on-screen trigger of one weapon. It presses the touch controller's button of its shell type.</summary>
public abstract class FireButtonBase : AbstractClassForButtons, IMaintenanceControl
{
    public required UiItem fireButton;
    public required Sprite sprFireButton;
    public ShellType shellType;

    public bool IsReloading { get; private set; }
    public virtual Sprite Sprite => sprFireButton;

    public override Rect Coord() => default;

    public override bool NeedDeadzone() => sprFireButton.IsRunning;

    public virtual void SetMaintenanceMode(Mode next) { }

    public virtual void SimulateReloading() => IsReloading = true;

    /// <summary>
    /// Runs only the Down hook and leaves the controller's button as it is.
    /// </summary>
    public void SimulateClick() => FireButton_Down();

    protected override void OnCreated()
    {
        fireButton.Down += FireButton_Down;
        fireButton.Up += FireButton_Up;
        this.Listen<ShellType>(EventId.WeaponReloaded, OnReloaded);
    }

    protected override void OnEnabled() => InputMapping.SourcesUpdating += OnInputSourceUpdate;

    protected override void OnDisabled() => InputMapping.SourcesUpdating -= OnInputSourceUpdate;

    protected virtual void FireButton_Down() { }

    protected virtual void FireButton_Up() { }

    protected virtual void OnReloaded(ShellType reloaded)
    {
        if (reloaded == shellType)
            IsReloading = false;
    }

    void OnInputSourceUpdate() => Input.TouchController.SetButtonAt((int)shellType, fireButton.IsPressed);
}
