using Jorvat.Game.Data;

namespace Jorvat.Game.Controls;

/// <summary>The one door to what the player does: named actions, whether keys, mouse or touches drive them.</summary>
public static class Input
{
    const int InputPlayerId = 0;

    public static InputPlayer InputPlayer => field ??= FetchPlayer();

    /// <summary>The device that the on-screen controls press. Write it in <see cref="InputMapping.SourcesUpdating"/>.</summary>
    public static VirtualController TouchController => field ??= InputPlayer.FindController(TouchElements.Tag)!;

    public static bool GetButton(string actionName) => InputPlayer.GetButton(actionName);

    public static bool GetButtonDown(string actionName) => InputPlayer.GetButtonDown(actionName);

    public static float GetAxis(string actionName) => InputPlayer.GetAxis(actionName);

    static InputPlayer FetchPlayer()
    {
        InputMapping.Configure(DefaultBindings.Configuration());
        var player = InputMapping.GetPlayer(InputPlayerId);
        if (GameData.CurInterface == Interface.Jorvat)
            player.Maps.SetEnabled(DefaultBindings.TankCategory.Name, true);
        else
            Log.Error("Set required input category for new game!");
        return player;
    }
}
