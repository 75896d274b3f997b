/*
 * Builds the kill list and the pop-up notice of a battle. KillList gives KillAlert the KillLine
 * factory, from which its lines are made. Notices builds a single notice whose plate, picture and
 * texts serve every kind, plus one tinted frame for each entry of Kinds. Notifier receives a
 * matching BonusData for each entry, which ties the kind's name to its text key, its picture and
 * the frame to activate.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Scenes.Onboarding;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The kill list and the pop-up notice.</summary>
static class NoticeParts
{
    /// <summary>
    /// The list's spacing and the distance a line moves up after another is destroyed must be
    /// equal, or the remaining lines would miss their places. A line is 38 high, so 7 remain
    /// between two lines.
    /// </summary>
    const float KillLinePitch = 45;

    /// <summary>
    /// A new entry brings its own frame and BonusData, but its text must exist under "lblNotice"
    /// plus the name: "Landmine" uses "lblNoticeLandmine" and the picture "bonus_mine".
    /// </summary>
    static readonly (string Name, string Picture, Color Accent)[] Kinds =
    [
        ("Silver", "silver", Theme.Soft),
        ("Gold", "gold", Theme.Gold),
        ("Experience", "Experience", Theme.Blue),
        ("Fuel", "fuel", Theme.Orange),
        ("Health", "consumable_repair", Theme.Green),
        ("GoldRush", "gold_3", Theme.Gold),
        ("Attack", "consumable_ammo", Theme.Orange),
        ("Reload", "consumable_loader", Theme.Gold),
        ("Boost", "consumable_nitro", Theme.Blue),
        ("Landmine", "bonus_mine", Theme.Green),
        ("MissileShell", "consumable_missile", Theme.Orange),
        ("Consumable", "crate", Theme.Green),
        ("Kill", "killerIcon", Theme.Red),
        ("KillAssist", "medal_2", Theme.Blue),
    ];

    public static UiLayout KillList()
    {
        var lines = Kit.Group("Lines")
            .With(
                new KillAlert
                {
                    alert = new(KillLine),
                    startYcoord = 0,
                    distanceBetween = KillLinePitch,
                }
            );
        // Beside the map, a long line would reach the score board unless it hangs lower.
        Vector2 inset =
            OrientationParts.MapCorner == Anchor.UpperRight ? new(OrientationParts.PastMap, 106) : new(BattleHud.Edge);
        // With the map in the upper right corner, the list starts PastMap from the side and 106
        // from the top. Otherwise both insets equal Edge, 22.
        return Kit.Box("KillList", 0, 0, lines).Dock(Anchor.UpperRight, inset.X, inset.Y);
    }

    public static UiLayout Notices()
    {
        // Shared by the plate and the coloured frames, so that each frame lies exactly around the
        // plate.
        const float PlateY = -133;
        // The array keeps one set of frames for both uses. If the query were lazy, Zip would make
        // a second set, and BonusData would activate frames that are not part of the notice.
        var accents = Kinds
            .Select(kind => Kit.Sprite("frame").Named(kind.Name).Tinted(kind.Accent).At(0, PlateY))
            .ToArray();
        var back = Kit.Sprite("well").At(0, PlateY);
        var picture = Kit.Icon("silver", 44).At(0, -36);
        var description = BattleHud.Name("Description", Theme.Strong).Sized(370, 0).Aligned(Anchor.UpperCenter);
        var amount = Kit.Text("Amount", style: Theme.Heading).Tinted(Theme.Gold);
        var texts = Kit.Group("Texts", description, amount);
        var notice = Kit.Group("Notice", [back, .. accents, picture, texts]);
        // A sibling of the notice and not its child, so either can show without the other. It
        // starts hidden.
        var warning = Kit.Label("lblOutOfMap", Theme.Big).Tinted(Theme.Red).Shadowed().At(0, -220).Hidden();
        var notifier = Kit.Group("Notifier", notice, warning)
            .With(
                new Notifier
                {
                    bonusNotify = new()
                    {
                        instance = notice,
                        texts = texts,
                        topText = description,
                        bottomText = amount,
                        bottomSprite = picture,
                        bgSprite = back,
                    },
                    outOfMapNotify = warning,
                    bonusesData =
                    [
                        .. Kinds.Zip(
                            accents,
                            (kind, accent) =>
                                new Notifier.BonusData
                                {
                                    name = kind.Name,
                                    locKey = $"lblNotice{kind.Name}",
                                    sprite = kind.Picture,
                                    objectsToActivate = [accent.SceneObject],
                                }
                        ),
                    ],
                }
            );
        // In the battle tutorial the notice moves to 12 below the foot of the training panel. The
        // scale applies to everything inside the box, so the plate's offset of -133 comes out as
        // about -113.
        return Kit.Box("Notices", 0, 0, notifier)
            .Dock(Anchor.UpperCenter, 0, ProfileInfo.IsBattleTutorial ? TrainingTemplate.PanelFoot + 12 : 136)
            .Adjust(box => box.SceneObject.LocalScale = new(0.85f));
    }

    /// <summary>
    /// Anchored at its upper right corner, so that longer names widen the line to the left and not
    /// past the screen's edge.
    /// </summary>
    static Alert KillLine()
    {
        var line = Kit.Row(
                BattleHud.Name("Killer", Theme.Caption).As(out var killer),
                Kit.Icon("icon_aim", 26).Tinted(Theme.Gold).As(out var picture),
                BattleHud.Name("Victim", Theme.Caption).As(out var victim)
            )
            .Named("Kill")
            .Gap(12)
            .Pad(16, 0)
            .Sized(0, 38)
            .Backed("white", Theme.Dimming)
            .Adjust(row => row.Anchor = Anchor.UpperRight);
        return line.SceneObject.Add(
            new Alert
            {
                killer = killer,
                victim = victim,
                picture = picture,
                ownColor = Theme.Gold,
                allyColor = Theme.Friend,
                enemyColor = Theme.Enemy,
                UpDistanceAfterAnotherAlertDestroy = KillLinePitch,
            }
        );
    }
}
