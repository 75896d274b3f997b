/*
 * Plays the game from an empty folder to a second start, once by script in a test bed and once
 * through the desktop program on a virtual display. Both tests take the same Belongings text just
 * before quitting and expect it again after the restart. The desktop walk is written as iterators
 * whose steps wait on conditions in the running game, and its two starts share one folder.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Tests.Desktop;
using static Jorvat.Tests.Desktop.RealHands;

namespace Jorvat.Tests.Onboarding;

/// <summary>The whole game as a stranger meets it, from an empty folder to his second start. No error may be logged.</summary>
public sealed class FirstVisitTests
{
    /// <summary>
    /// Joined into one text so that a single comparison covers profile, money and vehicles, and a
    /// failure prints both sides.
    /// </summary>
    static string Belongings =>
        $"{ProfileInfo.profileId} {ProfileInfo.PlayerName}: {ProfileInfo.Silver} silver, {ProfileInfo.Gold} gold, "
        + $"vehicle {ProfileInfo.CurrentVehicle} of {ProfileInfo.vehicleUpgrades.Count}";

    static bool FacesBots => BattleController.allVehicles.Values.Any(vehicle => vehicle.IsBot);

    [Fact]
    public void He_learns_fights_bots_is_rewarded_buys_quits_and_finds_it_all_again()
    {
        using var bed = Rookie.Bed(battleSeconds: 60);
        var player = bed.Join(new() { Player = PlayerPreset.Newcomer, ChoosesServer = true });
        player.Play("until shown btnServer_Europe wait 1 click btnServer_Europe follow Battle");
        player.Until(() => FacesBots);

        // The last step shows btnShopWindow only when silver and experience suffice for another
        // vehicle, and Free otherwise, so either cue may end this walk.
        player.Play("follow btnRent follow btnToBattle follow Battle follow Free|btnShopWindow");
        var rewarded = bed.Backend.Read(1);
        Assert.InRange(rewarded.LastLevelUpAward, 2, rewarded.Level);
        Assert.NotEqual(0, rewarded.Vehicle(1).CamouflageId);
        Assert.Equal(1, rewarded.Vehicle(1).ModuleLevels.Values.Sum());

        player.Play("click btnSilverBalance wait 1 click korvix.12000_silver/btnBuyLot click btnPay wait 2");
        // The top is left open: with 500 silver before, 12,500 or more passes.
        Assert.InRange(bed.Backend.Read(1).Silver, rewarded.Silver + 12_000, int.MaxValue);
        player.Play("hold Escape 0 wait 1 click btnShopWindow wait 1 click btnVehicle_2 wait 1 click btnBuy wait 2");
        Assert.Equal([1, 2], bed.Backend.Read(1).Vehicles.Keys.Order());

        var left = player.Get(() => Belongings);
        player.Play("hold Escape 0 wait 1 hold Escape 0 wait 1 click btnYes wait 5");
        Assert.True(player.Get(() => App.HasQuit));
        Assert.Equal(left, player.Restart().Play("until page MainMenu").Get(() => Belongings));
    }

    [Fact]
    public void The_desktop_program_takes_him_the_short_way_by_real_keys_and_a_real_mouse()
    {
        using var display = new VirtualDisplay();
        using var folder = new ScratchFolder();
        // However slowly the machine plays, no bot destroys him before he leaves.
        ServerFolder.Tune(
            Path.Combine(folder.Path, "local", "server"),
            options =>
            {
                options["GameData"]!["normDamageRatio"] = 0.02;
                options["GameData"]!["critDamageRatio"] = 0.02;
            }
        );

        // Quit reports once in each start, so Assert.Single fails a run that ends without a report
        // or gives two.
        var left = Assert.Single(Play(display, RunFirstStart, folder.Path));
        var found = Assert.Single(Play(display, RunSecondStart, folder.Path));

        Assert.Equal(left, found);
    }

    static void RunFirstStart(string folder) => RunGame(folder, FirstStart());

    static void RunSecondStart(string folder) => RunGame(folder, Quit());

    /// <summary>
    /// Code between the yields runs only when the next step is asked for, so turret, heading and
    /// silver are read at that point of play and not up front.
    /// </summary>
    static IEnumerable<IEnumerable> FirstStart()
    {
        yield return Click("btnAccept", () => Newcomer.Cue == "tutorialMessageKey_86" && Mouse.IsLocked);

        var turret = BattleController.MyVehicle!.Turret;
        yield return Move("keydown w", () => Newcomer.Cue == "tutorialMessageKey_87");
        // Taken before the mouse moves, as the baseline for the turn of more than 25 degrees
        // awaited below.
        var heading = turret.Angles.Y;
        yield return Move(
            "keyup w mousemove_relative 240 0",
            () => Maths.AngleDifference(heading, turret.Angles.Y) > 25
        );
        yield return OpenBattleWindow();
        yield return Move("key Escape", () => !BattleGUI.IsWindowOnScreen && Mouse.IsLocked);
        yield return OpenBattleWindow();
        yield return Click("btnExitToHangar", () => Newcomer.Cue == "DailyBonus");

        yield return Click("btnTakeBonus", () => Newcomer.Cue == "btnToBattle");
        yield return Click("btnToBattle", () => Newcomer.Cue == Newcomer.Battle && Mouse.IsLocked && FacesBots);
        // The pattern does not match while MyVehicle is null, so this covers the time before the
        // vehicle appears as well as the reload.
        yield return Until(() => BattleController.MyVehicle is { IsAvailable: true, WeaponReloadingProgress: >= 1 });
        yield return Move("click 1", () => BattleStatisticsManager.BattleStats["Shoots"] > 0);
        yield return OpenBattleWindow();
        yield return Click("btnExitToHangar", () => Newcomer.Cue == "AfterBattleScreen");
        yield return Click("btnAfterBattleOk", () => Newcomer.Cue == "btnArmory");

        // Read before the purchase, whose awaited sign is that silver falls below this amount.
        var silver = ProfileInfo.Silver;
        yield return Click("btnArmory", () => Newcomer.Cue == "btnBuy");
        yield return Click("btnBuy", () => ProfileInfo.Silver < silver);
        yield return Move("key Escape", () => GUIPager.ActivePageName == GUIPager.MainMenu);
        foreach (var step in Quit())
            yield return step;
    }

    static IEnumerable OpenBattleWindow() => Move("key Escape", () => BattleGUI.IsWindowOnScreen && !Mouse.IsLocked);

    static IEnumerable<IEnumerable> Quit()
    {
        yield return Until(() => GUIPager.ActivePageName == GUIPager.MainMenu && !KorvixSplashScreen.IsShowed);
        // Runs once the menu is up without its splash screen and before the quit dialog opens, the
        // same point in both starts, which makes the two reports comparable.
        Report(Belongings);
        yield return Move("key Escape", () => ScreenReport.IsShown("btnYes"));
        yield return Click("btnYes", () => App.HasQuit);
    }
}
