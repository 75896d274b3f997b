using Jorvat.Engine.Storage;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest;

public static partial class Steps
{
    /// <summary>Clicks from the main menu into a battle, and waits for the own vehicle. The first battle offers no choice.</summary>
    public static IEnumerable Battle(int mapId, string mode) =>
        Chain(
            SettingsStore.GetBool(HangarController.FirstBattleKey)
                ? Chain(ChooseBattle(mapId, mode), Then(() => Click($"{ConsumablesPage.PageName}/btnToBattle")))
                : Then(() => Click("btnToBattle")),
            Until(() => BattleController.MyVehicle != null, patience: 120),
            Until(() => !KorvixSplashScreen.IsShowed, patience: 120)
        );

    /// <summary>Clicks from the main menu as far as the supplies.</summary>
    public static IEnumerable ChooseBattle(int mapId, string mode)
    {
        var map = ((GameManager.MapId)mapId).ToString();
        return Chain(
            Until(() => GUIPager.ActivePageName == GUIPager.MainMenu && !KorvixSplashScreen.IsShowed, patience: 120),
            Then(() => Click("btnToBattle")),
            When(() => GUIPager.ActivePageName == QuestsUI.PageName, () => Click("btnQuestsOk")),
            Until(() => MapSelectionScrollbar.Instance is { IsRunning: true }, patience: 10),
            // The strip centres itself only when it is first opened.
            Pause(10).Cast<object>().TakeWhile(_ => !MapSelectionScrollbar.Instance!.IsCentered),
            When(() => GameData.Mode.ToString() != mode, () => Click($"btn{mode}")),
            When(
                () => MapSelectionScrollbar.Instance!.SelectedMap?.SceneObject.Name != map,
                () => Chain(ScrollTo(map), Pause(1), Then(() => Click(map)))
            ),
            When(() => GUIPager.ActivePageName == MapFramesCreator.PageName, () => Click("btnTakeMap"))
        );
    }

    // A click looks for its target when it is made, so it is made only when its turn comes.
    static IEnumerable Then(Func<IEnumerable> part) => When(() => true, part);

    static IEnumerable When(Func<bool> condition, Func<IEnumerable> part)
    {
        if (condition())
            foreach (var frame in part())
                yield return frame;
    }
}
