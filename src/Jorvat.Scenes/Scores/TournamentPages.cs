/*
 * Builds the weekly tournament's information window and the page for a won award. Each builder
 * creates its controls first, lays them out, then adds the page component with references to them.
 * Handlers that belong to the component are subscribed after that, while the static one for the OK
 * button is passed in at once. Heading and AwardForPlace are used by both, so area names and
 * prizes are filled in the same way.
 */
using Jorvat.Game.Scores;
using Jorvat.Scenes.Economy;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Scores;

/// <summary>The weekly tournament's two windows: what the places pay, and an award that was won.</summary>
static class TournamentPages
{
    const float Width = 560;

    /// <summary>
    /// One prize line is made for each colour, so the array's length sets how many lines the window
    /// shows and its order sets which place each colour marks. With these four, the first line is
    /// gold and the fourth is faint.
    /// </summary>
    static readonly Color[] Medals = [Theme.Gold, Color.Hex(0xCFD8DE), Color.Hex(0xD6935C), Theme.Faint];

    public static void AddTo(HangarFrame frame)
    {
        AddPrizes(frame);
        AddAward(frame);
    }

    static void AddPrizes(HangarFrame frame)
    {
        // The array keeps the order of Medals. It is used twice: its containers are laid out
        // below, and the array itself goes to the component as awardsForPlaces, so what is shown
        // and what is filled stay in step.
        var lines = Array.ConvertAll(Medals, PrizeLine);
        var share = Sharing.Button();
        var ok = Kit.MainButton("btnOk", WeeklyAwardsInfo.OnOKButtonPress);
        var window = Kit.Window(
            "Window",
            Kit.Title("lblWeeklyTournament"),
            Heading(out var heading),
            Kit.Column([.. lines.Select(line => line.awardContainer)]).Gap(8),
            Kit.Label("lblYourPlace", Theme.Strong).As(out var place),
            Kit.Row(
                    Kit.Icon("icon_clock", 28).Tinted(Theme.Gold),
                    Kit.Label("lblTournamentEndsIn").Tinted(Theme.Soft),
                    Kit.Text("Timer", "", Theme.Strong).Tinted(Theme.Gold).As(out var timer)
                )
                .Gap(10),
            Kit.Paragraph("lblTournamentRules", Width, style: Theme.Caption),
            Kit.Row(share, ok)
        );
        var page = frame
            .AddWindow(WeeklyAwardsInfo.PageName, window.Gap(18))
            .Add(
                new WeeklyAwardsInfo
                {
                    heading = heading,
                    _shareButton = share,
                    playerPlace = place.Agent(),
                    awardsForPlaces = lines,
                    lblTimer = timer,
                }
            );
        // The handler is an instance method of the page component, so it can be attached only once
        // that exists.
        share.Item.Clicked += page.OnShareButtonPress;
    }

    static void AddAward(HangarFrame frame)
    {
        var share = Sharing.Button();
        var take = Kit.MainButton("btnAwardOk", caption: "lblTakeBonus");
        var place = Kit.Label("lblAwardPlace", Theme.Big);
        var prize = Kit.Amount("gold", out var coin, out var amount, Theme.Big with { Color = Theme.Gold });
        var dialog = Kit.Dialog(
            "Award",
            "lblWeeklyTournament",
            Heading(out var heading),
            Kit.Box("Cup", Width, 260, LevelUpPage.Rays(300), Kit.Icon("icon_trophy", 124).Tinted(Theme.Gold)),
            Kit.Column(place, prize).Gap(4).As(out var line),
            Kit.Row(share, take)
        );
        var page = frame
            .AddPage(WeeklyAwards.PageName, dialog)
            .Add(
                new WeeklyAwards
                {
                    heading = heading,
                    _shareButton = share,
                    awardForPlace = new(line.SceneObject, place.Agent(), amount, new(coin)),
                }
            );
        share.Item.Clicked += page.OnShareButtonPress;
        take.Clicked += page.TakeWeeklyAwardsBtn;
    }

    /// <summary>
    /// Returns the label for the layout and, through the out parameter, the AreaHeading that wraps
    /// the same label. The text starts empty and has a fixed width of 560.
    /// </summary>
    static Label Heading(out AreaHeading heading)
    {
        var title = Kit.Text("Area", "", Theme.Heading).Tinted(Theme.Soft).Sized(Width, 0);
        title.InlineStyling = false;
        heading = new(title);
        return title;
    }

    /// <summary>
    /// Builds one line with the medal and place on the left and the gold on the right. The result
    /// keeps the line's object as its container, along with the parts to be filled in.
    /// </summary>
    static AwardForPlace PrizeLine(Color medal)
    {
        var place = Kit.Label("lblAwardPlace", Theme.Strong);
        var line = Kit.Spread(
                Width,
                Kit.Row(Kit.Icon("icon_trophy", 32).Tinted(medal), place),
                Kit.Amount("gold", out var coin, out var amount)
            )
            .Named("Prize")
            .Pad(24, 12)
            .Backed("slot");
        return new(line.SceneObject, place.Agent(), amount, new(coin));
    }
}
