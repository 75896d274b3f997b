/*
 * Builds the big statistics window together with the panel shown after a death, and wires their
 * buttons. Build makes the columns, offers and footer faces first, collecting through out
 * parameters the labels and objects that change later. It then adds StandingsRows for the rows and
 * finally StatTable, which gets references to nearly everything. The click handlers are methods of
 * that StatTable, so they are joined last. Sizes and places derive from the team mode and the
 * number of players, which must be set before Build and stay unchanged while rows are made.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The statistics table with its four faces. A team battle has two columns, a deathmatch one wide one.</summary>
static class StandingsWindow
{
    /// <summary>
    /// The inner width shared by the columns and the footer. With teams each column gets (1400 -
    /// 24) / 2 = 688, where 24 is the gap of the row that holds the two; change both together.
    /// </summary>
    const float Width = 1400;
    const float RowSpacing = 5;
    const float FooterHeight = 110;

    static bool Teams => GameData.IsTeamMode;
    /// <summary>
    /// Places in one column, in whole numbers. RowHeight follows from it: a team column of 5 keeps
    /// the full 60, since 530 / 5 - 5 = 101, while one of 10 gets 530 / 10 - 5 = 48.
    /// </summary>
    static int Slots => Teams ? GameData.maxPlayers / 2 : GameData.maxPlayers;
    static float ColumnWidth => Teams ? (Width - 24) / 2 : Width;

    /// <summary>Rows grow lower in a large room, so that the window still fits the screen.</summary>
    static float RowHeight => MathF.Min(Teams ? 60 : 48, 530f / Slots - RowSpacing);

    public static StatTable Build()
    {
        // Without teams this column holds all players at full width. Its banner, like the right
        // column and that column's banner, is then listed below among the objects for team mode.
        var left = Column("Body", Theme.Friend, "lblAllies", out var body, out var ourScore, out var ourBanner);
        var right = Column("Body2", Theme.Enemy, "lblEnemies", out var body2, out var enemyScore, out var enemyBanner);
        // Starts hidden and sits beside the caption of the hasten button. StatTable gets it in the
        // lists for VIPs and newbies, and the price in the list of things a VIP does not see.
        var free = Kit.Label("lblHastenFree", Theme.Strong).Shadowed().Hidden();
        var hasten = Offer(
            "btnHasten",
            "button_main",
            "icon_fast",
            "lblHastenRespawn",
            out var hastenPrice,
            out var hastenCost,
            free
        );
        var attack = Offer(
            "btnBuyBonusAttack",
            "button_buy",
            "consumable_ammo",
            "lblBonusAttack",
            out var attackPrice,
            out _
        );
        var reload = Offer(
            "btnBuyBonusReload",
            "button_buy",
            "consumable_loader",
            "lblBonusReload",
            out var reloadPrice,
            out _
        );
        hasten.Holding(BattleHud.KeyHint(Key.Enter));
        var share = Sharing.Button();

        // The caption comes back through the out parameter not yet attached to anything; it must
        // be added to the page below to become part of the scene.
        var afterDeath = DeathPanel(Face("Offers", attack, reload, hasten), out var counter, out var killer);
        // Three faces lie in one box of the footer, at the same place, so only one of them may be
        // active at a time. The fourth, with the offers, is in the panel after a death. StatTable
        // gets the objects to switch between them.
        var quit = Face(
            "Quit",
            Kit.DangerButton("btnExitToHangar", icon: "icon_exit").Sized(340, Theme.ControlHeight).As(out var exit),
            Kit.Button("btnTableSettings", OpenSettings, "lblTableSettings", "icon_settings")
                .Sized(340, Theme.ControlHeight),
            Kit.MainButton("btnBackToGame").Sized(340, Theme.ControlHeight).As(out var back)
        );
        var end = Face(
                "BattleEnd",
                Kit.Column(
                        Kit.Text("Verdict", style: Theme.Title).Tinted(Theme.Gold).As(out var verdict),
                        Kit.Label("lblOthersPlayOn", Theme.Caption).As(out var othersPlayOn),
                        Kit.Label("lblScoresAtLeaving", Theme.Caption).As(out var scoresAtLeaving)
                    )
                    .Gap(2)
                    .As(out var lines),
                share,
                Kit.MainButton("btnEnd", caption: "lblToHangar").As(out var leave)
            )
            .Gap(40);
        var waiting = Face(
                "ExitWaiting",
                Countdown("lblLeavingIn", out var exitCounter),
                Kit.MainButton("btnQuitCancel").Sized(340, Theme.ControlHeight).As(out var cancel)
            )
            .Gap(40);
        // The header and the results are shared: BattleVerdict gets both, and StatTable gets the
        // header as well. A change to what either writes there must take account of the other.
        var window = Kit.Window(
                "Window",
                Kit.Text("lblHeader", style: Theme.Title).As(out var header),
                Kit.Row(left, right).Gap(24).As(out var results),
                Kit.Box("Faces", Width, FooterHeight - 30, quit, end, waiting)
            )
            .Gap(18)
            .Pad(36, 24)
            .At(0, -30);

        // The templates are lambdas, so a row's colours and sizes are worked out when it is made,
        // not here. Empty places get a bare plate, fainter than a player's row and without a
        // StatTableRow.
        var rows = window.SceneObject.Add(
            new StandingsRows
            {
                ownRowTemplate = new(() => Row(Theme.Gold, own: true)),
                friendRowTemplate = new(() => Row(Theme.Friend)),
                otherRowTemplate = new(() => Row(Teams ? Theme.Enemy : Theme.Soft)),
                friendEmptyRow = new(() => Plate(Theme.Friend with { A = 0.06f }).SceneObject),
                enemyEmptyRow = new(() => Plate(Theme.Enemy with { A = 0.06f }).SceneObject),
                tableBody = body,
                tableBody2 = body2,
                rowSpacing = RowSpacing,
            }
        );
        // A second, smaller view of the standings with rows of its own. It is a neighbour of the
        // window on the page, so it can show while the window is hidden.
        var list = StandingsList.Build();

        var table = Kit.Page("StatTable", window, list, afterDeath)
            .OnLayer(DrawLayer.Page)
            .SceneObject.With(
                killer,
                new BattleVerdict
                {
                    label = verdict,
                    verdict = lines.SceneObject,
                    heading = header,
                    othersPlayOn = othersPlayOn.SceneObject,
                    scoresAtLeaving = scoresAtLeaving.SceneObject,
                    results = results.SceneObject,
                }
            )
            .Add(
                new StatTable
                {
                    window = window.SceneObject,
                    table = rows,
                    list = list,
                    afterDeathPart = afterDeath.SceneObject,
                    quitPart = quit.SceneObject,
                    battleEndPart = end.SceneObject,
                    waitingExitPart = waiting.SceneObject,
                    counter = counter,
                    exitCounter = exitCounter,
                    lblHeader = header,
                    lblMyTeamScore = ourScore,
                    lblEnemyTeamScore = enemyScore,
                    btnHasten = hasten.Activatable(),
                    lblHastenPrice = hastenPrice,
                    buyAttack = new(attackPrice, attack.Activatable()),
                    buyReload = new(reloadPrice, reload.Activatable()),
                    boosts = [attack.SceneObject, reload.SceneObject],
                    _shareButton = share,
                    objectsActivatedIfVip = [free.SceneObject],
                    objectsActivatedIfNewbieSandBox = [free.SceneObject],
                    objectsDisactivatedIfVip = [hastenCost],
                    objectsActivatedIfTeamMode = [right.SceneObject, ourBanner, enemyBanner],
                }
            );
        // Joined only now, because the handlers belong to the table, which needed the buttons to
        // be built first. Both bonus offers share one handler and use ItemClicked, unlike the
        // others.
        hasten.Clicked += table.OnHasten;
        attack.ItemClicked += table.OnBuyBonusClick;
        reload.ItemClicked += table.OnBuyBonusClick;
        exit.Clicked += table.OnExitToHangarClick;
        back.Clicked += table.OnBackToGameClick;
        leave.Clicked += table.OnEndClick;
        cancel.Clicked += table.QuitCancel;
        share.Item.Clicked += table.OnShareButtonPress;
        return table;
    }

    /// <summary>
    /// Closes the table before the settings open, so the two do not lie over each other. Being
    /// static, it can be given to its button before the table exists.
    /// </summary>
    static void OpenSettings()
    {
        StatTable.Hide();
        BattleSettings.SetActive(true);
    }

    /// <summary>Low, and over the horizon: below it the camera shows the killer and the wreck.</summary>
    static StackLayout DeathPanel(StackLayout offers, out Counter counter, out KillerCaption caption)
    {
        // At their widest the icon, both texts and the gaps take 44 + 12 + 430 + 12 + 330 = 828 of
        // the spread's 1110, which leaves 282 for the countdown.
        var killer = Kit.Row(
                Kit.Icon("killerIcon", 44),
                Kit.PlayerText("Killer", 430, Theme.Heading).As(out var name),
                Kit.PlayerText("KillerDetails", 330, Theme.Caption).As(out var details)
            )
            .Gap(12);
        caption = new() { lblKiller = name, lblDetails = details };
        return Kit.Panel("AfterDeath", Kit.Spread(1110, killer, Countdown("lblRespawnIn", out counter)), offers)
            .Gap(4)
            .Pad(24, 12)
            .Dock(Anchor.UpperCenter, 0, 138);
    }

    static StackLayout Face(string name, params SceneEntity[] content) => Kit.Row(content).Named(name).Gap(20);

    static StackLayout Countdown(string key, out Counter counter)
    {
        // The fixed width keeps the row from shifting when the seconds go from two digits to one.
        var digits = Kit.Text("Seconds", style: Theme.Big).Tinted(Theme.Gold).Sized(64, 0);
        var row = Kit.Row(Kit.Label(key, Theme.Strong), digits).Gap(8);
        counter = row.SceneObject.Add(new Counter { textMesh = digits });
        return row;
    }

    /// <summary>
    /// Gives back the price twice over: the label, to write the sum, and the object around it, to
    /// hide coin and sum together. Remarks come in the same row as the caption, after it.
    /// </summary>
    static UiItem Offer(
        string name,
        string picture,
        string icon,
        string key,
        out Label price,
        out SceneObject cost,
        params Label[] remark
    ) =>
        Kit.ButtonOf(
            name,
            picture,
            null,
            Kit.Icon(icon, 38),
            Kit.Row([Kit.Label(key, Theme.Strong).Shadowed(), .. remark]).Gap(6),
            cost = Kit.Amount("gold", out _, out price).SceneObject
        );

    static StackLayout Column(
        string name,
        Color color,
        string side,
        out SceneObject body,
        out Label score,
        out SceneObject banner
    )
    {
        // Ten slots of 48 give 10 * 53 - 5 = 525. The body is then placed at (525 - 48) / 2 =
        // 238.5, the middle of the top row, so rows are laid out downwards from there.
        var height = Slots * (RowHeight + RowSpacing) - RowSpacing;
        banner = Kit.Sprite("bar_fill", ColumnWidth, 60)
            .Tinted(color with { A = 0.6f })
            .Holding(
                Kit.Label(side, Theme.Heading).Dock(Anchor.MiddleLeft, 20),
                score = Kit.Text("TeamScore", style: Theme.Big).Dock(Anchor.MiddleRight, 20)
            )
            .SceneObject;
        // The captions use NameX and FigureX just as Row does, which keeps them over their
        // columns. In a team column of 688, deaths stand at 260, kills at 198 and the score at
        // 122, where 14 more is taken off to set it apart.
        var captions = Kit.Box(
            "Captions",
            ColumnWidth,
            26,
            Kit.Label("lblColumnPlayer", Theme.Tiny).Aligned(Anchor.MiddleLeft).At(NameX, 0),
            Kit.Label("lblColumnScore", Theme.Tiny).At(FigureX(2), 0),
            Kit.Icon("icon_aim", 22).Tinted(Theme.Soft).At(FigureX(1), 0),
            Kit.Icon("icon_skull", 22).Tinted(Theme.Soft).At(FigureX(0), 0)
        );
        body = Kit.Group(name).At(0, (height - RowHeight) / 2);
        return Kit.Column(banner, captions, Kit.Box("Rows", ColumnWidth, height, body)).Gap(8);
    }

    /// <summary>
    /// 102 from the column's left edge, clear of the flag: that is centred at 72 and 36 wide, so it
    /// ends at 90. With teams this gives 102 - 344 = -242.
    /// </summary>
    static float NameX => 102 - ColumnWidth / 2;

    /// <summary>The figures' columns, counted from the right.</summary>
    static float FigureX(int index) => ColumnWidth / 2 - 84 - index * (Teams ? 62 : 130) - (index == 2 ? 14 : 0);

    static Sprite Plate(Color color) => Kit.Sprite("white", ColumnWidth, RowHeight).Named("Row").Tinted(color);

    /// <summary>
    /// Builds one player's row around its middle and hands the pieces to StatTableRow. The own row
    /// has a stronger plate, 0.24 against 0.1, and passes no friend button, so the one built for it
    /// stays hidden.
    /// </summary>
    static StatTableRow Row(Color color, bool own = false)
    {
        var edge = -ColumnWidth / 2;
        // A faint second layer over the plate in the same colour. StatTableRow gets it as the
        // interlaced background, so that rows can be told apart without changing the plate itself.
        var stripe = Plate(color with { A = 0.07f });
        var befriend = Kit.IconButton("btnAddToFriends", "icon_user_add", size: RowHeight - 12)
            .At(-edge - 30, 0)
            .Hidden();
        var clan = BattleHud.Name("Clan", Theme.Tiny).Tinted(Theme.Gold);
        // With teams an empty box takes the clan's place in the row, since the clan goes on a line
        // of its own. The box has no width but still counts for the gaps, so name and VIP icon
        // stand 6 + 6 = 12 apart.
        var names = Kit.Row(
                BattleHud.Name("Name", Theme.Strong).As(out var name),
                Teams ? Kit.Box("Gap", 0, 0) : clan,
                Kit.Icon("vip", 28).As(out var vip),
                Kit.Icon("killerIcon", 26).As(out var killer),
                Kit.Icon("gold", 26).As(out var leader)
            )
            .Gap(6)
            .Aligned(Anchor.MiddleLeft)
            .At(NameX, 0);
        var plate = Plate(color with { A = own ? 0.24f : 0.1f })
            .Holding(
                stripe,
                Kit.Text("Rank", style: Theme.Strong).At(edge + 26, 0).As(out var rank),
                Kit.Picture(GameData.UNKNOWN_FLAG_NAME, 36, 24).At(edge + 72, 0).As(out var flag),
                names,
                Kit.Text("Score", style: Theme.Strong).At(FigureX(2), 0).As(out var score),
                Kit.Text("Kills").At(FigureX(1), 0).As(out var kills),
                Kit.Text("Deaths").At(FigureX(0), 0).As(out var deaths),
                befriend
            );
        // A team's column is too narrow for the clan beside the name.
        if (Teams)
            plate.Holding(clan.Aligned(Anchor.MiddleLeft).At(NameX, 13 - RowHeight / 2));
        // The names are passed as namesAboveClan only with teams, where the clan sits 13 above the
        // row's lower edge. There both texts may take 220, each on its own line; otherwise they
        // share one line with 400 and 300.
        return plate.SceneObject.Add(
            new StatTableRow
            {
                lblRank = rank,
                lblPlayerName = name,
                lblClanName = clan,
                namesAboveClan = Teams ? names.SceneObject : null,
                lblScore = score,
                lblKills = kills,
                lblDeaths = deaths,
                sprPremiumIcon = vip,
                sprFlag = flag,
                sprKiller = killer,
                sprGoldRushLeader = leader,
                btnAddToFriends = own ? null : befriend,
                interlacedBackgrounds = stripe.SceneObject,
                lblPlayerNameMaxWidth = Teams ? 220 : 400,
                lblClanNameMaxWidth = Teams ? 220 : 300,
            }
        );
    }
}
