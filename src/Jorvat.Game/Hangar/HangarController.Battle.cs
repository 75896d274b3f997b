using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

// The way from the main menu into a battle.
public sealed partial class HangarController
{
    /// <summary>The stored setting that is set once the battle button has sent the player straight into a first battle.</summary>
    public const string FirstBattleKey = "DidFirstBattlePlayed";

    public AudioClip? toBattleSound;

    /// <summary>The battle is loaded after this clip's length.</summary>
    public AudioClip? toBattleSoundTeamMode;

    /// <summary>The checks are passed, and the battle's scene will be loaded.</summary>
    public bool IsBattleEntering { get; private set; }

    static bool IsRandomMapChosen => ProfileInfo.lastMapId == (int)GameManager.MapId.random_map;

    public static void OnBattleClick()
    {
        if (SquadFacade.IsLedByCaptain)
            Open(ConsumablesPage.PageName);
        else
            Open(MapFramesCreator.PageName, darkened: true, VoiceEventKey.MapSelection);
    }

    public void OnBattleQuestsClick()
    {
        if (!SettingsStore.GetBool(FirstBattleKey) && !App.IsDevelopmentBuild && !SquadFacade.InSquad)
            EnterFirstBattle();
        else if (QuestsInfo.IsAllQuestsCompleted)
            OnBattleClick();
        else
        {
            Open(QuestsUI.PageName, darkened: !GameData.IsGame(Game.Jorvat));
            QuestsUI.Instance!.MarkerizeQuestList();
            Say(VoiceEventKey.CurrentQuests);
        }
    }

    /// <summary>Says to a member who starts the battle, and what he can do for it.</summary>
    public static void RemindOfCaptain() =>
        MessageBox.Show(
            new(MessageBox.Type.Info, Localizer.GetText("squadBlockStartButtonMessage"))
            {
                isStillTrue = () => SquadFacade.IsLedByCaptain,
            }
        );

    /// <summary>Says that the battle cannot start yet, for as long as somebody is not ready.</summary>
    public static void RemindOfReadiness()
    {
        if (!SquadFacade.IsAllPlayersReady)
            MessageBox.Show(
                new(MessageBox.Type.Info, Localizer.GetText("squadNotReadyToBattle"))
                {
                    isStillTrue = () => SquadFacade.InSquad && !SquadFacade.IsAllPlayersReady,
                }
            );
    }

    public void EnterBattle(GameManager.MapId? map) => EnterBattle(map, IsRandomMapChosen);

    /// <summary>Without a map, as when none is open, the player is asked to choose one.</summary>
    /// <param name="isDrawn">The map was drawn at random, which has a price of its own.</param>
    public void EnterBattle(GameManager.MapId? map, bool isDrawn)
    {
        if (IsBattleEntering)
            return;
        if (map is not { } mapId)
        {
            OnBattleClick();
            return;
        }

        var fuel = FuelRequiredFor(mapId, isDrawn);
        if (ProfileInfo.Fuel < fuel)
        {
            RefillGasTank.instance?.ShowRefillGasTankWindow();
            Say(VoiceEventKey.NotEnoughFuel);
            return;
        }
        if (
            SquadFacade.IsCaptain
            && SquadFacade.Players.Where(member => member != SquadFacade.MyPlayer).MinBy(member => member.Fuel)
                is { } driest
            && driest.Fuel < fuel
        )
        {
            SquadFacade.PlayerNotEnoughFuel(driest.ID);
            return;
        }

        PlaySound(toBattleSound);
        IsBattleEntering = true;
        ProfileInfo.FuelRequired = fuel;
        Multiplayer.IsOffline = ProfileInfo.IsBattleTutorial;
        if (!SquadFacade.InSquad || SquadFacade.IsCaptain)
            SquadFacade.StartBattle([(int)mapId, isDrawn]);
        StartRoutine(BattleEntering(mapId));
    }

    void EnterFirstBattle()
    {
        if (MapFramesCreator.AvailableMaps is not [var map, ..])
        {
            OnBattleClick();
            return;
        }

        SettingsStore.SetBool(FirstBattleKey, true);
        DT.Log("Go to map {0}", map);
        EnterBattle(map);
    }

    static int FuelRequiredFor(GameManager.MapId map, bool isDrawn) =>
        ProfileInfo.IsBattleTutorial
            ? 0
            : MapFramesCreator
                .GetMapItemById(isDrawn && MapFramesCreator.HasRandomMap ? GameManager.MapId.random_map : map)
                ?.FuelRequired
                ?? 0;

    IEnumerator BattleEntering(GameManager.MapId mapId)
    {
        Dispatcher.Send(EventId.WentToBattle);
        BattleStatisticsManager.ResetBattleStats();
        GameManager.SetMainVehicle(
            ProfileInfo.IsBattleTutorial ? Shop.GetVehicle(GameData.CurrentTutorialVehicleId) : Shop.CurrentVehicle!
        );
        KorvixSplashScreen.SetActive(true);
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        ProfileInfo.SaveToServer();
        if (!ProfileInfo.IsBattleTutorial)
            yield return Wait.Seconds(toBattleSoundTeamMode?.Length ?? 0);
        ThirdPartyAdsManager.Show(AdsShowingMode.BeforeBattle, () => Loading.loadScene(mapId.ToString()));
    }
}
