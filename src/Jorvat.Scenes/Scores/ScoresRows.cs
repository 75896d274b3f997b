/*
 * Builds the leaderboard's scrolling list and its rows: player, clan, the offer to find or found a
 * clan, and the invitation. Player and Clan both start from Entry, which lays out the common parts
 * and returns them as a Parts record. They then create their own item component and pass it to
 * Parts.Complete, which fills the fields that both kinds share. CreateClan and Invite are plain
 * buttons made through Button. Since a row's origin is the middle of its upper edge, x runs from
 * -234 to 234 and the vertical middle lies at -28.
 */
using Jorvat.Game.Clans;
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Scores;

/// <summary>The rows of the leaderboards, and the list that holds them. A row hangs from the middle of its upper edge.</summary>
static class ScoresRows
{
    public const float Width = 468;
    const float Height = 56;
    const float PictureSize = 44;
    const float Inset = 8;
    /// <summary>
    /// The picture with an inset on both sides, and 4 more: 44 + 16 + 4 = 64 from the row's left
    /// edge.
    /// </summary>
    const float TextStart = PictureSize + 2 * Inset + 4;
    const float ScrollbarRoom = 20;

    /// <summary>The own row is brighter.</summary>
    static readonly Color Calm = Color.Hex(0xD4DDE4);

    /// <param name="rowRoom">The width kept free for the rows, which are centred in it.</param>
    public static ScrollArea List(float rowRoom, float height)
    {
        // The scroller is wider than the rows by the scrollbar's room, and the content moves left
        // by half of it. For rows of 468 the scroller is 488 wide, its middle is at 244, and the
        // shift of 10 brings the rows' middle to 234, so they fill the left 468 and the bar has
        // the right 20.
        var list = Kit.Scroller("List", rowRoom + ScrollbarRoom, height, Axis.Vertical, Kit.Group("Content"));
        list.Content.Parent!.Dock(Anchor.UpperCenter, -ScrollbarRoom / 2);
        return list;
    }

    /// <summary>
    /// The own mark and the crown start hidden, and the visualizer ties them to the Self and Vip
    /// states. The same visualizer is attached to the row's object and given to the item, so both
    /// refer to one instance.
    /// </summary>
    public static ScoresItem Player()
    {
        var avatar = Kit.Avatar(PictureSize);
        var flag = Kit.Picture(GameData.UNKNOWN_FLAG_NAME, 30, 20).Named("Flag");
        var crown = Kit.Icon("vip", 22).Dock(Anchor.UpperLeft, 1, -2).Hidden().SceneObject;
        var row = Entry(avatar, flag);
        var badges = new PlayerStateVisualizer
        {
            States = [new([PlayerVisualState.Self], [row.OwnMark]), new([PlayerVisualState.Vip], [crown])],
        };
        return row
            .Layout.Holding(crown)
            .SceneObject.With(badges)
            .Add(
                new ScoresItemPlayer
                {
                    layout = row.Layout,
                    UiItem = row.Layout.Pressable(),
                    nameLabel = row.Name,
                    scoreLabel = row.Score,
                    sprFlag = flag,
                    avatar = avatar,
                    playerStateVisualizer = badges,
                }
            )
            .Adjust(row.Complete);
    }

    /// <summary>
    /// Works as Player does, with the emblem in the avatar's place, no flag after the score, and
    /// one state, Self.
    /// </summary>
    public static ScoresItem Clan()
    {
        var emblem = Kit.Icon("icon_shield", PictureSize).Named("Emblem");
        var row = Entry(emblem);
        var badges = new ClanStateVisualizer { States = [new([ClanVisualState.Self], [row.OwnMark])] };
        return row
            .Layout.SceneObject.With(badges)
            .Add(
                new ScoresItemClan
                {
                    layout = row.Layout,
                    UiItem = row.Layout.Pressable(),
                    nameLabel = row.Name,
                    scoreLabel = row.Score,
                    sprClanImage = emblem,
                    clanStateVisualizer = badges,
                }
            )
            .Adjust(row.Complete);
    }

    public static ScoresItem CreateClan()
    {
        // The agent carries two text keys, one for the offer and one for a clan that has been
        // applied to, so the caption can change without a new row.
        var caption = new ClanInvitationAgent { key = "lblFindOrFoundClan", appliedKey = "lblClanApplied" };
        var row = Button("btnCreateClan", Kit.Icon("icon_shield", 30), Kit.Label(caption, Theme.Strong));
        // This row has no name, score or gain, so just the layout and the pressable item are
        // filled in and Complete is not used.
        return row.SceneObject.Add(new ScoresItemCreateClan { layout = row, UiItem = row.Pressable() });
    }

    public static SceneObject Invite()
    {
        var logo = Kit.Icon("social", 30);
        var reward = Kit.Amount("fuel", out _, out var amount, Theme.Tiny with { Color = Theme.Gold }).Gap(4);
        var row = Button("btnInviteMore", logo, Kit.Label("lblInviteForFuel", Theme.Strong), reward);
        // The item has to exist before the row is made pressable, as its InviteClicked is the
        // click handler. The reward is listed in bonusObjects so that the item can reach it as a
        // whole as well as its amount.
        var item = row.SceneObject.Add(
            new InviteItem
            {
                platformLogo = logo,
                bonusValue = amount,
                bonusObjects = [reward.SceneObject],
            }
        );
        return row.Pressable(item.InviteClicked).SceneObject;
    }

    static UiLayout Plate(string name, string picture) =>
        Kit.Box(name, Width, Height).Aligned(Anchor.UpperCenter).Backed(picture);

    /// <summary>
    /// The content row is placed half a height down, at -28, because the plate's origin is on its
    /// upper edge.
    /// </summary>
    static UiLayout Button(string name, params SceneEntity[] content) =>
        Plate(name, "button").Holding(Kit.Row(content).Gap(12).At(0, -Height / 2));

    /// <summary>
    /// Lays out what player and clan rows have in common. What is passed as afterScore comes to the
    /// right of the score, as the player's flag does.
    /// </summary>
    static Parts Entry(SceneEntity picture, params SceneEntity[] afterScore)
    {
        // The dark fill is 10 smaller than the row both ways, which leaves a rim of 5 inside the
        // selection frame.
        var ownMark = Kit.Group(
            "Own",
            Kit.Fill(Theme.Night, Width - 10, Height - 10),
            Kit.Sprite("slot_selected", Width, Height)
        );
        var name = Kit.Text("Name", "", Theme.Strong with { Size = 24, Color = Calm }).Sized(256, 0);
        var score = Kit.Text("Score", "", Theme.Body with { Size = 24, Color = Calm });
        var gain = Kit.Text("Gain", "", Theme.Tiny).Tinted(Theme.Night);
        var delta = Kit.Row(gain).Named("Delta").Pad(8, 2).Backed("plate", Theme.Green).Hidden();
        // A strip a quarter of the row high, 14 of 56, across the row's middle. Complete gives it
        // to the collision handler as its area.
        var area = Kit.Box("Collision", Width, Height / 4).At(0, -Height / 2);
        var layout = Plate("Row", "slot")
            .Holding(
                ownMark.At(0, -Height / 2).Hidden(),
                picture.At(Inset + PictureSize / 2 - Width / 2, -Height / 2),
                name.Aligned(Anchor.MiddleLeft).At(TextStart - Width / 2, -Height / 2),
                Kit.Row([delta, score, .. afterScore])
                    .Gap(10)
                    .Aligned(Anchor.MiddleRight)
                    .At(Width / 2 - 14, -Height / 2),
                area
            );
        return new(layout, name, score, ownMark, Complete);

        // A local function, so it can reach delta, gain and area without Parts having to list
        // them. Parts carries it to the caller, who runs it on the finished item.
        void Complete(ScoresItem item)
        {
            item.colorNamePlace = Theme.Gold;
            item.deltaParent = delta.SceneObject;
            item.lblDelta = gain;
            item.collisionHandler = area.SceneObject.Add(new ScoresItemCollision { area = area });
        }
    }

    sealed record Parts(UiLayout Layout, Label Name, Label Score, SceneObject OwnMark, Action<ScoresItem> Complete);
}
