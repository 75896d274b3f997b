using Jorvat.Engine.Interface;
using Jorvat.Engine.Scenes;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Foundation;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest;

/// <summary>Opens one page after another from the main menu and writes down every text on them.</summary>
public static class Tour
{
    /// <summary>Seconds for a page to fetch what it shows.</summary>
    const double Settling = 2;

    /// <summary>Buttons of the main menu, and what to choose on the page behind, as a shop remembers the last choice.</summary>
    static readonly (string Button, string? Choice)[] Doors =
    [
        ("btnShopWindow", "btnVehicle_1"),
        ("btnArmory", "btnCannon"),
        ("btnPattern", "btnBodykit_1"),
        ("btnDecal", "btnBodykit_1"),
        ("btnVipShop", null),
        (FuelButton, null),
        ("btnGoldBalance", null),
        ("btnGoldBalance", "btnKitsMode"),
        ("btnSettings", null),
        (BattleButton, null),
    ];

    const string FuelButton = "btnFuel";
    const string BattleButton = "btnToBattle";

    /// <summary>
    /// Parts of the screen that change by themselves: rivals go on scoring, haste costs less and less, and the wheel can be
    /// turned again after a while.
    /// </summary>
    static readonly string[] Unsteady = ["Scores", "DeliverBox", "btnWheel"];

    /// <summary>What the last tour saw: the page and the label's path, a tab, and the text.</summary>
    public static List<string> Notes { get; } = [];

    public static IEnumerable Play()
    {
        Notes.Clear();
        CountBelongings();
        Look();
        // Before the first battle there is nothing to choose: that door leads right into it.
        foreach (var (button, choice) in Doors.Where(door => !IsLearning || door.Button is not BattleButton))
        foreach (var frame in Steps.Chain(Visit(button, choice), Newcomer.GoHome()))
            yield return frame;
    }

    static bool IsLearning => ProfileInfo.TutorialIndex <= (int)Tutorials.buyVehicle;

    static IEnumerable Visit(string button, string? choice)
    {
        foreach (var frame in Steps.Chain(Steps.Press(button), Steps.Pause(Settling)))
            yield return frame;
        if (GUIPager.ActivePageName is GUIPager.MainMenu)
        {
            // A full tank needs no fuel, a squad's member waits for his captain, and a newcomer learns one thing at a time.
            if (button is FuelButton || ScreenReport.IsShown("lblSquadWaiting") || IsLearning)
                yield break;
            throw new PlaytestException($"'{button}' led nowhere, or its page did not stay open.");
        }
        if (choice is not null)
            foreach (var frame in Steps.Chain(Choose(choice), Steps.Pause(Settling)))
                yield return frame;
        Look();
    }

    static IEnumerable Choose(string item)
    {
        var isListed = ScreenReport.Named(item) is [var found, ..] && found.GetAbove<ScrollArea>() is not null;
        foreach (var frame in Steps.Chain(isListed ? Steps.ScrollTo(item) : Steps.Pause(0), Steps.Pause(0.5)))
            yield return frame;
        foreach (var frame in Steps.Press(item))
            yield return frame;
    }

    /// <summary>What the bank sells besides money, however far its row was scrolled.</summary>
    static IEnumerable<string> Kits() =>
        Bank.Instance?.kitsRow.Frames.Where(kit => kit.IsActive).Select(kit => kit.Name) ?? [];

    static void CountBelongings()
    {
        foreach (var (id, vehicle) in ProfileInfo.vehicleUpgrades)
        {
            var record = vehicle.ToDictionary();
            record["ownedCamouflages"] = Running(vehicle.OwnedCamouflages);
            record["ownedDecals"] = Running(vehicle.OwnedDecals);
            // Means nothing once the module is there.
            record.Remove("moduleReadyTime");
            // The training counts on the player's own computer only.
            if (IsLearning)
                record.Remove("battlesCount");
            Notes.Add($"Vehicle {id}\t{record.ToJsonString()}");
        }
        foreach (var (id, units) in ProfileInfo.consumableInventory.Where(supply => supply.Value > 0))
            Notes.Add($"Supply {id}\t{units}");
        Notes.Add($"Current vehicle\t{ProfileInfo.CurrentVehicle}");
        foreach (var badge in Stage.FindAll<NumericIndicator>(includeInactive: true).Where(badge => !IsUnsteady(badge)))
            Notes.Add($"Badge {badge.SceneObject.Path}\t{badge.Value}");
        Notes.Add($"VIP until\t{ProfileInfo.VipExpirationDate}");
    }

    static bool IsUnsteady(Component shown) => Unsteady.Any(shown.SceneObject.Path.Contains);

    /// <summary>Those that have ended stay listed until the next profile comes.</summary>
    static List<object?> Running(IEnumerable<PurchasedPattern> rents) =>
        [.. rents.Where(rent => !rent.IsDead()).Select(rent => rent.ToDictionary())];

    /// <summary>Lists depend on where they were scrolled.</summary>
    static void Look()
    {
        var labels = UiTree
            .InView<Label>()
            .Where(label => label.Alpha > 0 && label.PlainText != "")
            .Where(label => label.SceneObject.GetAbove<ScrollArea>() is null && !IsUnsteady(label));
        foreach (var label in labels)
            Notes.Add(
                $"{Whereabouts.Place}: {label.SceneObject.Path}\t{Countdowns.Settle(label.PlainText.ReplaceLineEndings(" "))}"
            );
        if (Whereabouts.Place is Bank.PageName)
            Notes.Add($"Kits on offer\t{string.Join(' ', Kits())}");
    }
}
