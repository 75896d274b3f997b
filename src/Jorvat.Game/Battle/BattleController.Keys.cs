using Jorvat.Game.Controls;
using Jorvat.Game.Hud;

namespace Jorvat.Game.Battle;

// The keys and the button that open and close the battle's windows.
public sealed partial class BattleController
{
    public void ShowStatTable()
    {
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
            ToggleQuitTable();
        if (Input.GetButtonDown(ActionNames.Back))
            GoBack();
        if (Input.GetButtonDown(ActionNames.OpenBattleChat))
            BattleChatCommands.Instance?.OpenChatCommands();
    }

    void ToggleQuitTable()
    {
        if (!StatTable.OnScreen && MyVehicle is not null)
            ShowTable(StatTable.TableState.Quit);
        else if (StatTable.OnScreen && StatTable.Instance?.quitPart is { IsActive: true })
            StatTable.Hide();
    }

    void GoBack()
    {
        if (BattleSettings.OnScreen)
            BattleSettings.SetActive(false);
        else if (BattleChatCommands.Instance is { IsActive: true } commands)
            commands.SetActive(false);
        else if (!StatTable.OnScreen && MyVehicle is not null)
            ShowTable(StatTable.TableState.Quit);
    }
}
