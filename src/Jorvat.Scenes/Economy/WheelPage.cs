/*
 * Builds the wheel window, with its panel of spins, the message that covers it when locked, and
 * the prize panel, then adds the side button that opens it. Wheel, Lock and Prize each return a
 * finished piece, and AddTo gives these to WheelOfFortunePage, which runs them. Wheel lays out its
 * sectors with Sector, and each sector's face carries Upright, so pictures and amounts stay level
 * while the wheel turns.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Economy;

/// <summary>The wheel of fortune, its panel of spins, and the prize that comes up over both.</summary>
public static class WheelPage
{
    const string Atlas = "wheel";
    const float Diameter = 740;
    /// <summary>
    /// A slice runs from the centre out to 340, while the wheel's radius is 740 / 2 = 370, so the
    /// outer 30 are left to the rim.
    /// </summary>
    const float SliceLength = 340;
    const float SideWidth = 400;

    public static void AddTo(HangarFrame frame)
    {
        var wheel = Wheel();
        var prize = Prize();
        var locked = Lock();
        var spin = Kit.MainButton("btnSpin").Sized(SideWidth - 60, 84).Activatable();
        // The hub and the needle are placed beside the wheel and not inside it, so they stay still
        // as it turns. The lock message comes last in order to cover them. The needle's middle is
        // at 370 - 16 = 354 and it is 96 high, so its lower end at 306 reaches over the slices.
        var stand = Kit.Box(
            "Stand",
            Diameter,
            Diameter + 20,
            wheel,
            Kit.Picture("hub", 150, 150, Atlas).Holding(Kit.Icon("icon_star", 64).Tinted(Theme.Gold)),
            Kit.Picture("needle", 72, 96, Atlas).At(0, Diameter / 2 - 16),
            locked
        );
        // The timer sits in a box of fixed size, so the spin button does not jump when the timer
        // is shown or hidden. Its caption is a child of the timer and disappears with it.
        var side = Kit.Column(
                Kit.Paragraph("lblWheelHint", SideWidth, style: Theme.Caption),
                Kit.Slot(
                        "Spins",
                        Kit.Label("lblSpinsLeft"),
                        Kit.Text("Attempts", "", Theme.Banner).Tinted(Theme.Gold).As(out var attempts)
                    )
                    .Sized(SideWidth - 60, 0),
                Kit.Box(
                    "Wait",
                    SideWidth,
                    90,
                    Kit.Text("Timer", "", Theme.Title)
                        .At(0, -20)
                        .Holding(Kit.Label("lblNextSpinIn", Theme.Caption).At(0, 44))
                        .Hidden()
                        .As(out var timer)
                ),
                spin
            )
            .Gap(Theme.Margin);
        var window = Kit.Window(
            "Window",
            Kit.Title("lblWheelOfFortune"),
            Kit.Row(stand, side).Gap(48),
            Kit.CloseButton("btnCloseWheel", GUIPager.Back)
        );

        // The prize is passed after the window so that it is drawn over it.
        var holder = frame.AddWindow(WheelOfFortunePage.PageName, window, prize);
        // Made before the page because two places need it: the page, which updates it, and the
        // side button, which shows it.
        var menuTimer = Kit.Text("WheelTimer", "", Theme.Tiny).Tinted(Theme.Soft).Hidden();
        // The badge is one object known to both the drawer and the page. Sounds runs while the
        // page is being set up, so the sound controller and its audio source are on the holder
        // before the page is.
        var page = holder.Add(
            new WheelOfFortunePage
            {
                _wheel = wheel,
                _multiButton = spin,
                _rewardPanel = prize,
                _openPageButtonIndicator = frame.Drawer.wheelIndicator = Kit.Counter("WheelBadge"),
                _lockMessage = locked,
                _timerToNextAttemp = timer,
                _timer = menuTimer,
                _attemptsLeftText = attempts,
                _soundController = Sounds(holder),
            }
        );
        // This must follow the creation of the page, whose OpenPage the button calls and whose
        // badge it holds.
        frame
            .AddSideButton("btnWheel", "icon_wheel", "lblWheelButton", page.OpenPage, priority: 10, menuTimer)
            .Holding(page._openPageButtonIndicator);
    }

    static WheelController Wheel()
    {
        // The division is between whole numbers, so ANGLE_LOT must divide 360 evenly. An angle of
        // 50 would give 7 sectors over 350 degrees and leave a gap of 10. With 45 there would be
        // 8, the first turned by -22.5 and the second by -67.5, so at rest the needle points at
        // the border between the last sector and the first.
        WheelSector[] sectors = [.. Enumerable.Range(0, 360 / WheelSector.ANGLE_LOT).Select(Sector)];
        // The rim is the last child, so it lies over the outer ends of the slices, and it turns
        // with them. The sectors go to the controller in the same clockwise order in which they
        // are laid out.
        return Kit.Group("Wheel", [.. sectors, Kit.Picture("rim", Diameter, Diameter, Atlas)])
            .Add(
                new WheelController
                {
                    _wheelSectors = sectors,
                    _patternAtlas = SpriteAtlas.Named("patterns"),
                    _decalAtlas = SpriteAtlas.Named("decals"),
                    _consumableAtlas = SpriteAtlas.Shared,
                    _bankAtlas = SpriteAtlas.Shared,
                    _colors =
                    [
                        new(BgColorType.none, Theme.Faint),
                        new(BgColorType.silver, Deepened(Theme.Blue)),
                        new(BgColorType.gold, Deepened(Theme.Gold)),
                        new(BgColorType.green, Deepened(Theme.Green)),
                        new(BgColorType.red, Deepened(Theme.Red)),
                    ],
                }
            );

        // Moves each channel a quarter of the way to the night colour; 0.8 against 0.4, for
        // example, becomes 0.7.
        static Color Deepened(Color color) => Color.Lerp(color, Theme.Night, 0.25f);
    }

    /// <summary>The sectors follow each other clockwise from the needle.</summary>
    static WheelSector Sector(int index) =>
        Kit.Group(
                $"Sector_{index + 1}",
                Kit.Picture("sector", SliceLength, SliceLength, Atlas).At(0, SliceLength / 2).As(out var back),
                Kit.Group(
                        "Face",
                        Kit.Icon("gold_0", 120).Named("Prize").At(0, 22).As(out var picture),
                        Kit.Text("Amount", "", Theme.Title).Sized(130, 0).Shadowed().At(0, -60).As(out var amount)
                    )
                    .At(0, 222)
                    .With(new Upright())
            )
            .Turned(-(index + 0.5f) * WheelSector.ANGLE_LOT)
            .Add(
                new WheelSector
                {
                    _sprite = picture,
                    _background = back,
                    _amountLabel = amount,
                }
            );

    /// <summary>
    /// The disc is as wide as the wheel with its rim, so it dims the whole of it. It starts hidden.
    /// </summary>
    static SceneObject Lock() =>
        Kit.Group(
                "LockMessage",
                Kit.Icon("circle", Diameter).Tinted(Theme.Dimming),
                Kit.Panel(
                        "Locked",
                        Kit.Icon("icon_lock", 64).Tinted(Theme.Gold),
                        Kit.Paragraph("lblNoSpinsLeft", 380, style: Theme.Heading)
                    )
                    .Backed("window")
            )
            .Hidden();

    static RewardPanel Prize()
    {
        var back = Kit.Sprite("window", 560, 620)
            .Holding(Kit.Title("lblYourPrize").At(0, 250), LevelUpPage.Rays(400).At(0, 50));
        // The picture, the texts and the button are placed beside the back and not in it, so what
        // is done to _bgr moves or hides only the back with its title and rays. The group as a
        // whole starts hidden, the dimmer included. The picture at 56 is nearly centred on the
        // rays at 50.
        return Kit.Group(
                "RewardPanel",
                Kit.Dimmer(),
                back,
                Kit.Icon("gold_0", 230).Named("Prize").At(0, 56).As(out var picture),
                Kit.Text("PrizeName", "", Theme.Strong).At(0, -88).As(out var name),
                Kit.Text("PrizeAmount", "", Theme.Big).Tinted(Theme.Gold).At(0, -145).As(out var amount),
                Kit.MainButton("btnTakePrize", caption: "lblTakeBonus").At(0, -240).As(out var take)
            )
            .Hidden()
            .Add(
                new RewardPanel
                {
                    _sprite = picture,
                    _name = name,
                    _amount = amount,
                    _button = take,
                    _bgr = back.SceneObject,
                }
            );
    }

    /// <summary>
    /// The controller and its one looping audio source share the holder. A new SoundKey needs an
    /// entry in this table before the controller can find a sound for it.
    /// </summary>
    static WheelOfFortuneSoundController Sounds(SceneObject holder) =>
        holder.Add(
            new WheelOfFortuneSoundController
            {
                _audioSource = holder.Add(new AudioSource { Loop = true }),
                _sounds = new()
                {
                    [SoundKey.Spin] = SoundLibrary.WheelSpin,
                    [SoundKey.RotationLoop] = SoundLibrary.WheelLoop,
                    [SoundKey.Stop] = SoundLibrary.WheelStop,
                    [SoundKey.WinDialog] = SoundLibrary.WheelWin,
                    [SoundKey.GetReward] = SoundLibrary.Reward,
                },
            }
        );
}
