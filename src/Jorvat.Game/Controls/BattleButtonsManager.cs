/*
 * Enables the battle interface settings at the start, hides joystick, zoom and fire where there is
 * no touch screen, then lets JoystickManager deal with its buttons.
 */
namespace Jorvat.Game.Controls;

/// <summary>Takes the touch-only controls off a screen that cannot be touched.</summary>
public sealed class BattleButtonsManager : Component
{
    public required SceneObject joystick;
    public required SceneObject zoom;
    public required SceneObject fire;

    BattleInterfaceSetting? bis;

    public void UpdateButtonPosition()
    {
        // Still null before OnStarted, or if no settings instance existed then; nothing is hidden
        // in that case.
        if (bis == null)
        {
            Log.Info("Не удалось получить данные настроек боевого интерфейса!");
            return;
        }
        if (!App.Device.HasTouchScreen)
            joystick.IsActive = zoom.IsActive = fire.IsActive = false;
        JoystickManager.Instance?.ReplaceButtons();
    }

    protected override void OnStarted()
    {
        bis = BattleInterfaceSetting.Instance;
        bis?.Enable();
        UpdateButtonPosition();
    }
}
