using Jorvat.Engine.Running;
using Jorvat.Game.Battle;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest;

/// <summary>Names the screen that the player has before him: a page of the hangar, or one of the constants.</summary>
public static class Whereabouts
{
    public const string Closed = "(closed)";
    public const string Loading = "(loading)";
    public const string Battle = "(battle)";
    public const string Results = "(results)";

    public static string Place =>
        App.HasQuit ? Closed
        : KorvixSplashScreen.IsShowed ? Loading
        : HangarController.Instance != null ? GUIPager.ActivePageName ?? Loading
        : BattleController.Instance == null ? Loading
        : BattleController.IsBattleFinished ? Results
        : BattleController.MyVehicle != null ? Battle
        : Loading;
}
