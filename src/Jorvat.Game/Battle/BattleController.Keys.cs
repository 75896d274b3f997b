/*
 * Turns the battle's key presses into opening, closing and switching its windows. HandleKeys, run
 * by OnFrame, hands each key to a handler that looks at what is on screen and at the table's State
 * before it acts. A table opened by hand is in the Quit state, which is how CloseQuitTable tells
 * it from one that the battle put up.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Hud;

namespace Jorvat.Game.Battle;

// The keys and the button that open and close the battle's windows.
public sealed partial class BattleController
{
    public void ShowStatTable()
    {
        // In the three states listed below the button does nothing, so the player can't dismiss
        // the table at the battle's end, while leaving or after a death.
        if (!StatTable.OnScreen)
            ShowTable(StatTable.TableState.Quit);
        else if (
            StatTable.State
            is not (
                StatTable.TableState.BattleEnd
                or StatTable.TableState.ExitWaiting
                or StatTable.TableState.AfterDeath
            )
        )
            StatTable.Hide();
    }

    static void RefreshStatTable()
    {
        if (StatTable.OnScreen && GameStat is { } rows)
            StatTable.Refresh(rows, MyPlayerId);
    }

    void ShowTable(StatTable.TableState state) => StatTable.Show(gameStat, MyPlayerId, state);

    void HandleKeys()
    {
        if (Input.GetButtonDown(ActionNames.OpenBattleSettings))
            ToggleTable();
        if (Input.GetButtonDown(ActionNames.Back))
            GoBack();
        if (Input.GetButtonDown(ActionNames.OpenBattleChat))
            OpenQuickChat();
    }

    static void CloseQuitTable()
    {
        if (StatTable.OnScreen && StatTable.State == StatTable.TableState.Quit)
            StatTable.Hide();
    }

    /// <summary>The commands take the table's place. Over the other windows they would only be in the way.</summary>
    static void OpenQuickChat()
    {
        if (BattleSettings.OnScreen || (StatTable.OnScreen && StatTable.State == StatTable.TableState.ExitWaiting))
            return;

        BattleChatCommands.Instance?.OpenChatCommands();
        // The commands may not have opened, so the table goes only once they are seen on screen.
        if (BattleChatCommands.OnScreen)
            CloseQuitTable();
    }

    void ToggleTable()
    {
        if (StatTable.OnScreen && StatTable.State == StatTable.TableState.AfterDeath)
            StatTable.ToggleList();
        else if (StatTable.OnScreen)
            CloseQuitTable();
        else if (MyVehicle is not null)
            ShowTable(StatTable.TableState.Quit);
    }

    void GoBack()
    {
        // One press closes one window at most, the settings before the commands; the table opens
        // only when neither was there.
        if (BattleSettings.OnScreen)
            BattleSettings.SetActive(false);
        else if (BattleChatCommands.Instance is { IsActive: true } commands)
            commands.SetActive(false);
        else if (!StatTable.OnScreen && MyVehicle is not null)
            ShowTable(StatTable.TableState.Quit);
    }
}
