/*
 * Click and Tick play through BattleSoundManager and stay silent while it has no instance.
 * PlayAtOwnVehicle needs both a clip and an own vehicle, and otherwise does nothing.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Hud;

/// <summary>The sounds of the HUD's buttons and notices.</summary>
public static class HudSounds
{
    public static void Click() => BattleSoundManager.Instance?.PlaySound(BattleSoundManager.Instance.buttonClickSound);

    public static void Tick() => BattleSoundManager.Instance?.PlaySound(BattleSoundManager.Instance.checkBoxSound);

    public static void PlayAtOwnVehicle(AudioClip? clip)
    {
        if (clip is not null && BattleController.MyVehicle is { } own)
            AudioDispatcher.PlayClipAtPosition(clip, own.SceneObject);
    }
}
