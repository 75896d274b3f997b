/*
 * Carries settings into a running battle and between its players. ReturnToBattle hides the
 * settings, refreshes the top panel and publishes the player's name and flag choice as one string.
 * ChangePlayerSettings takes such a string, splits it with ParseTransferableSettings and writes
 * the result to the vehicle, the statistics and the name plate. TransferableSettingsChanged, which
 * an accepted nickname can raise, decides whether there is anything to publish.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Ui;

public sealed partial class Settings
{
    /// <summary>What other players see has changed, and they have not been told yet.</summary>
    public static bool TransferableSettingsChanged { get; private set; }

    /// <summary>
    /// A bool is written as True or False, which is why the parser compares with bool.TrueString:
    /// "A,b, True" comes back as the name "A,b" and true.
    /// </summary>
    public static string SerializedTransferableSettings => $"{ProfileInfo.PlayerName}, {ProfileInfo.isHideMyFlag}";

    /// <summary>A nickname may hold commas itself, so the flag is what follows the last one.</summary>
    public static (string NickName, bool HidesFlag) ParseTransferableSettings(string text) =>
        text.LastIndexOf(',') is >= 0 and int comma
            ? (text[..comma], text[(comma + 1)..].Trim() == bool.TrueString)
            : (text, false);

    /// <summary>Takes over what a player has published about himself.</summary>
    public static void ChangePlayerSettings(string? settings, int playerId)
    {
        if (string.IsNullOrEmpty(settings) || !BattleController.allVehicles.TryGetValue(playerId, out var vehicle))
            return;
        var (name, hidesFlag) = ParseTransferableSettings(settings);
        name = TankData.ShowableName(name);
        vehicle.data.playerName = name;
        vehicle.data.hideMyFlag = hidesFlag;
        BattleController.GameStat?.GetValueOrDefault(playerId)?.playerName = name;
        // The data above are kept even when the player has no plate; only the label and the event
        // are left out.
        if (TankIndicators.GetIndicator(playerId) is not { } plate)
            return;
        plate.playerName.Text = name;
        Dispatcher.Send(EventId.FlagSettingsChanged, new EventInfo_SimpleEvent());
    }

    static void CheckIfGyroControl()
    {
        // This sets visibility: a joystick shows only while it is on and tilt is not the chosen
        // control.
        foreach (var joystick in JoystickManager.Instance?.Items ?? [])
            joystick.Visible = joystick.IsOn && ProfileInfo.ControlOption != TiltControl;
    }

    void ReturnToBattle()
    {
        m_wrapper?.SceneObject.IsActive = false;
        if (StatTable.State != StatTable.TableState.AfterDeath)
            StatTable.Instance?.SceneObject.IsActive = true;
        if (BattleController.MyVehicle != null)
            foreach (var vehicle in BattleController.allVehicles.Values)
                vehicle.SceneObject.Get<BodykitController>()?.SetShadowPlane();
        TopPanelValues.SetNickNameAndFormat(ProfileInfo.PlayerName);
        Dispatcher.Send(EventId.FlagSettingsChanged, new EventInfo_SimpleEvent());
        TopPanelValues.SetEarnedGold(ProfileInfo.Gold);
        TopPanelValues.SetEarnedSilver(ProfileInfo.Silver);
        // Sent only after a change; the mark is then cleared, so that the next return does not
        // send the same again.
        if (TransferableSettingsChanged)
            Multiplayer.SetOwnProperty(PlayerKeys.Settings, SerializedTransferableSettings);
        TransferableSettingsChanged = false;
    }
}
